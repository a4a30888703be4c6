#ifdef __SANITIZE_ADDRESS__

// The graphics driver, by the names that it has on the two releases, loses memory of its own.
extern "C" const char* __lsan_default_suppressions() { return "leak:_dri.so\nleak:libgallium"; }

// The leak finder guesses where libraries keep what belongs to a thread, and breaks down where it guesses wrong. It
// finds that without guessing, too.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

#endif
