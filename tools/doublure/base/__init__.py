"""Rows in memory, and the file that they make."""
