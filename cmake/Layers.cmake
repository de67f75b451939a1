# Each layer has an include folder with links to its own folders and those of the layers below, so that an include of a
# higher layer fails. Layers are object libraries: in a static one, the linker would drop the described classes that only
# content uses.
set(SEEN "")
set(LAYERS "")

macro(layer NAME)
  list(APPEND SEEN ${ARGN})
  set(SOURCES "")
  foreach(FOLDER ${ARGN})
    file(GLOB_RECURSE FOUND CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${FOLDER}/*.cpp)
    list(APPEND SOURCES ${FOUND})
  endforeach()
  foreach(FOLDER ${SEEN})
    get_filename_component(PARENT ${CMAKE_BINARY_DIR}/sees/${NAME}/${FOLDER} DIRECTORY)
    file(MAKE_DIRECTORY ${PARENT})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/src/${FOLDER} ${CMAKE_BINARY_DIR}/sees/${NAME}/${FOLDER} SYMBOLIC)
  endforeach()
  add_library(${NAME} OBJECT ${SOURCES})
  target_include_directories(${NAME} PRIVATE ${CMAKE_BINARY_DIR}/sees/${NAME})
  shared_setup(${NAME})
  list(APPEND LAYERS ${NAME})
endmacro()

# Compiling up to sixteen files of a folder at once takes a third of the time.
function(compile_in_groups NAME)
  set_target_properties(${NAME} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
  get_target_property(SOURCES ${NAME} SOURCES)
  foreach(SOURCE ${SOURCES})
    get_filename_component(FOLDER ${SOURCE} DIRECTORY)
    file(RELATIVE_PATH FOLDER ${CMAKE_SOURCE_DIR} ${FOLDER})
    string(MAKE_C_IDENTIFIER ${FOLDER} FOLDER)
    list(APPEND FOLDERS ${FOLDER})
    list(APPEND ${FOLDER} ${SOURCE})
  endforeach()
  list(REMOVE_DUPLICATES FOLDERS)
  foreach(FOLDER ${FOLDERS})
    list(LENGTH ${FOLDER} COUNT)
    math(EXPR GROUPS "(${COUNT} + 15) / 16")
    set(NUMBER 0)
    foreach(SOURCE ${${FOLDER}})
      math(EXPR GROUP "${NUMBER} * ${GROUPS} / ${COUNT}") # of equal size
      set_source_files_properties(${SOURCE} PROPERTIES UNITY_GROUP ${FOLDER}_${GROUP})
      math(EXPR NUMBER "${NUMBER} + 1")
    endforeach()
  endforeach()
endfunction()

function(shared_setup NAME)
  target_link_libraries(${NAME} PUBLIC PkgConfig::LIBRARIES ${NAVIGATION_LIBRARIES} Threads::Threads
    backtrace) # part of GCC
  if(NAME STREQUAL platform)
    target_precompile_headers(platform PRIVATE <platform/Common.h>)
  else()
    target_precompile_headers(${NAME} REUSE_FROM platform)
  endif()
  if(CMAKE_BUILD_TYPE STREQUAL "Debug" OR NAME MATCHES "-files$")
    return()
  endif()

  compile_in_groups(${NAME})
  target_compile_options(${NAME} PRIVATE -Wno-subobject-linkage) # false for included .cpp files
  # Lists each single file in compile_commands.json, for editors. The target `files` compiles them, to find what a file
  # only gets from another one of its group, such as an include.
  get_target_property(SOURCES ${NAME} SOURCES)
  get_target_property(FOLDERS ${NAME} INCLUDE_DIRECTORIES)
  add_library(${NAME}-files OBJECT EXCLUDE_FROM_ALL ${SOURCES})
  target_include_directories(${NAME}-files PRIVATE ${FOLDERS})
  shared_setup(${NAME}-files)
  if(NOT TARGET files)
    add_custom_target(files)
  endif()
  add_dependencies(files ${NAME}-files)
endfunction()

# The classes of the demonstration scenes. They can include all layers.
macro(demonstrations FOLDER)
  file(GLOB_RECURSE SOURCES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${FOLDER}/*.cpp)
  add_library(demonstrations OBJECT ${SOURCES})
  target_include_directories(demonstrations PRIVATE ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})
  shared_setup(demonstrations)
  list(APPEND LAYERS demonstrations)
endmacro()

# A program with all layers, and so all described classes.
function(program NAME)
  add_executable(${NAME} ${ARGN})
  target_include_directories(${NAME} PRIVATE ${CMAKE_SOURCE_DIR}/src)
  target_link_libraries(${NAME} PRIVATE ${LAYERS})
  target_precompile_headers(${NAME} REUSE_FROM platform)
endfunction()

# Checks and packs the authored content into the build folder.
function(packed_content)
  set(FOUND "")
  foreach(FOLDER ${ARGN})
    file(GLOB_RECURSE FILES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${FOLDER}/*)
    list(APPEND FOUND ${FILES})
  endforeach()
  list(FILTER FOUND EXCLUDE REGEX "[.](cpp|h)$")
  set(PACK ${CMAKE_BINARY_DIR}/content.pack)
  # With the address checker, less freed memory is kept than usual, so that packing needs no more than 1.5 GB.
  add_custom_command(OUTPUT ${PACK}
    COMMAND ${CMAKE_COMMAND} -E env ASAN_OPTIONS=quarantine_size_mb=16
            $<TARGET_FILE:content> --package ${CMAKE_BINARY_DIR} --cache ${CMAKE_BINARY_DIR}/content-cache
            ${ARGN}
    COMMAND ${CMAKE_COMMAND} -E touch ${PACK}
    DEPENDS content ${FOUND}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Packing content" VERBATIM)
  add_custom_target(packed ALL DEPENDS ${PACK})
  # Compressed bundles for the server from which phones download them.
  add_custom_target(downloads
    COMMAND content --package ${CMAKE_BINARY_DIR} --downloads ${CMAKE_BINARY_DIR}/downloads
    DEPENDS packed COMMENT "Compressing bundles" VERBATIM)
endfunction()
