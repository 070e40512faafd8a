"""How single values are written: streams, dates and weeks, scrambled texts, results."""
