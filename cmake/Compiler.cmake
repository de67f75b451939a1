find_program(CCACHE ccache)
if(CCACHE)
  # It remembers the precompiled header by its inode, or it would read 71 MB for every object.
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_INODECACHE=1 CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
  add_compile_options(-fpch-preprocess)
endif()

# Balance formulas are plain 32-bit steps: no fused operations.
add_compile_options(-Wall -Wextra -Wno-invalid-offsetof -Wno-overloaded-virtual -ffp-contract=off)

if(CHECKS STREQUAL "address")
  # -O1 -g1 compiles four times as fast as -O1 -g.
  set(CMAKE_CXX_FLAGS "${CMAKE_CXX_FLAGS} -O1 -g1 -fno-omit-frame-pointer")
  # Nobody is kept from playing by what a newer compiler warns of: only this build insists.
  add_compile_options(-Werror -fsanitize=address,undefined -fno-sanitize-recover=undefined)
  add_link_options(-fsanitize=address,undefined)
elseif(CHECKS STREQUAL "thread")
  set(CMAKE_CXX_FLAGS "${CMAKE_CXX_FLAGS} -O1 -g1 -fno-omit-frame-pointer")
  # Warnings are the other builds' business: this checker's code brings up false ones.
  add_compile_options(-fsanitize=thread -w)
  add_link_options(-fsanitize=thread)
elseif(NOT CMAKE_BUILD_TYPE STREQUAL "Debug") # that one shows a debugger every variable
  set(CMAKE_CXX_FLAGS "${CMAKE_CXX_FLAGS} -O2")
  # Optimised by g++, joined texts and lists look like overruns. The checked build watches the real ones.
  add_compile_options(-Wno-array-bounds -Wno-restrict -Wno-stringop-overflow -Wno-stringop-overread)
endif()

find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

if(DEVELOPMENT)
  add_compile_definitions(VANDREL_DEVELOPMENT=1)
endif()
