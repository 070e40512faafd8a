"""What tools/pannes and tools/malmener are made of."""
