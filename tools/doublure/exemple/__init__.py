"""What `./run` does: a server that publishes a sample, with the stand-in behind it."""
