"""The services that clients call, and the descriptions from which they make their proxies."""
