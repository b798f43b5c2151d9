#ifdef __SANITIZE_ADDRESS__

// The graphics drivers keep some memory for ever. They are told by their names, so they must still be loaded when the
// leaks are counted.
extern "C" int dlclose(void*) { return 0; }

extern "C" const char* __lsan_default_suppressions() {
  return "leak:_dri.so\n"
         "leak:libLLVM\n"
         "leak:libEGL\n"
         "leak:libGL\n";
}

// The sanitizer guesses where the variables of a driver's thread lie, and crashes when it counts leaks if it guessed
// wrong.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

#endif
