"""The wire: frames, the cipher, connections and their handshake, orders and what they fetch."""
