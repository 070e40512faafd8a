"""How the stand-in is started and driven: its command line, its commands, its reports."""
