"""The small sample: a faculty of sciences in the tenth week of its year, whatever the date."""
