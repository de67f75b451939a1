# What is installed, and the Debian package of it: `ninja -C build/release deb`.
install(TARGETS vandrel vandrel-server DESTINATION games) # not stripped: crash reports name functions
install(FILES ${CMAKE_BINARY_DIR}/content.pack DESTINATION share/games/vandrel)
install(DIRECTORY ${CMAKE_BINARY_DIR}/AssetBundles DESTINATION share/games/vandrel)
install(FILES cmake/vandrel.desktop DESTINATION share/applications)
install(FILES cmake/vandrel.png DESTINATION share/icons/hicolor/256x256/apps)
install(FILES cmake/copyright DESTINATION share/doc/vandrel)
# The content and the programs contain parts of these packages.
foreach(PACKAGE fonts-vollkorn fonts-roboto-unhinted fonts-noto-core fonts-noto-cjk nlohmann-json3-dev)
  install(FILES /usr/share/doc/${PACKAGE}/copyright DESTINATION share/doc/vandrel RENAME copyright.${PACKAGE})
endforeach()

set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS content/Version/CVersionAsset.record)
file(READ content/Version/CVersionAsset.record VERSION)
string(JSON MAJOR GET "${VERSION}" majorVersion)
string(JSON MINOR GET "${VERSION}" minorVersion)
set(CPACK_PACKAGE_VERSION ${MAJOR}.${MINOR})
set(CPACK_GENERATOR DEB)
set(CPACK_PACKAGE_CONTACT "The developers of Vandrel")
set(CPACK_PACKAGE_DESCRIPTION_SUMMARY "top-down shooter, played with one thumb")
set(CPACK_PACKAGE_DESCRIPTION "Champions fight the undead, room after room, up to a boss.")
set(CPACK_DEBIAN_FILE_NAME DEB-DEFAULT)
set(CPACK_DEBIAN_COMPRESSION_TYPE xz)
set(CPACK_DEBIAN_PACKAGE_SECTION games)
set(CPACK_DEBIAN_PACKAGE_SHLIBDEPS ON)
set(CPACK_DEBIAN_PACKAGE_DEPENDS "libegl1, libgl1, libgles2") # loaded at run time
include(CPack)
add_custom_target(deb
  COMMAND command -v dpkg-shlibdeps # without it, the package would lack dependencies
  COMMAND umask 022 # the package contains the folders' permissions
  COMMAND ${CMAKE_CPACK_COMMAND}
  DEPENDS vandrel vandrel-server VERBATIM)
