find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_SOURCE_DIR}/cmake/cached)
  add_compile_options(-fpch-preprocess)
endif()

if(NOT CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
  # Other compilers don't know all warnings below, and don't search GCC's own headers, which contain backtrace.h.
  execute_process(COMMAND g++ -print-file-name=include OUTPUT_VARIABLE GCC_HEADERS OUTPUT_STRIP_TRAILING_WHITESPACE)
  add_compile_options(-Wno-unknown-warning-option "SHELL:-idirafter ${GCC_HEADERS}")
endif()

# Balance formulas must give the same results everywhere, so no fused multiply-add.
add_compile_options(-Wall -Wextra -Wno-invalid-offsetof -Wno-overloaded-virtual -ffp-contract=off)

if(CHECKS STREQUAL "address")
  # -g1 compiles four times as fast as -g.
  set(CMAKE_CXX_FLAGS "${CMAKE_CXX_FLAGS} -O1 -g1 -fno-omit-frame-pointer")
  # Only here, so that new warnings of a newer compiler don't stop players.
  add_compile_options(-Werror -fsanitize=address,undefined -fno-sanitize-recover=undefined)
  add_link_options(-fsanitize=address,undefined)
elseif(CHECKS STREQUAL "thread")
  set(CMAKE_CXX_FLAGS "${CMAKE_CXX_FLAGS} -O1 -g1 -fno-omit-frame-pointer")
  # No warnings: this sanitizer causes false ones.
  add_compile_options(-fsanitize=thread -w)
  add_link_options(-fsanitize=thread)
elseif(NOT CMAKE_BUILD_TYPE STREQUAL "Debug") # optimised code hides variables from the debugger
  set(CMAKE_CXX_FLAGS "${CMAKE_CXX_FLAGS} -O2")
  # When optimising, g++ reports false overruns. Real ones are found by the address sanitizer.
  add_compile_options(-Wno-array-bounds -Wno-restrict -Wno-stringop-overflow -Wno-stringop-overread)
endif()

find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

if(DEVELOPMENT)
  add_compile_definitions(VANDREL_DEVELOPMENT=1)
endif()
