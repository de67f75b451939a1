find_package(PkgConfig REQUIRED)
unset(__pkg_config_checked_LIBRARIES CACHE) # cached results give different flags, and everything would be recompiled
pkg_check_modules(LIBRARIES REQUIRED IMPORTED_TARGET
  sdl2 SDL2_image epoxy freetype2 harfbuzz harfbuzz-subset bullet libcurl openssl zlib libzstd sqlite3)
find_package(GTest REQUIRED)
find_package(Threads REQUIRED)

# Recast and Detour have no pkg-config file.
set(NAVIGATION_LIBRARIES DetourCrowd Detour Recast)
