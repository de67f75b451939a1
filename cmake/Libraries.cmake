find_package(PkgConfig REQUIRED)
pkg_check_modules(LIBRARIES REQUIRED IMPORTED_TARGET
  sdl2 SDL2_image SDL2_mixer epoxy freetype2 harfbuzz bullet physfs libcurl openssl zlib sqlite3 fmt)
find_package(GTest REQUIRED)
find_package(Threads REQUIRED)

# The navigation library comes without a description of its own.
set(NAVIGATION_LIBRARIES DetourCrowd Detour Recast)
