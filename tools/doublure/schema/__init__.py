"""The layouts: what a row of each table, and each block of parameters, looks like in a file or on the wire."""
