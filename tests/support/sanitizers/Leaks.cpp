// The graphics driver never frees what it makes once. The leak checker tells its memory from ours by the library's
// name, which is gone when the library is unloaded: so none is.
extern "C" int dlclose(void*) noexcept
{
	return 0;
}

extern "C" const char* __lsan_default_suppressions()
{
	return "leak:swrast_dri\nleak:libEGL\nleak:libGLESv2\nleak:libgallium\nleak:libLLVM\n";
}

// Only the driver keeps memory in the thread storage of loaded libraries, and GCC 12 guesses its bounds: now and then
// so wrongly that the leak checker itself crashes.
extern "C" const char* __asan_default_options()
{
	return "intercept_tls_get_addr=0";
}
