"""A stand-in for the controller and the data server, with the plannings that it serves. See README.md."""
