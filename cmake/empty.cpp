// For libraries that may have no source yet.
