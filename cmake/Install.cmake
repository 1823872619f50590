# Installs both programs with `cmake --install`, and defines the Debian package that `cpack` creates.
include(GNUInstallDirs)

# The programs find each other and their files by relative paths, so they are installed into a folder of their own, with
# the same layout as in the build. The system finds them through links in its standard folders.
set(glintmark_home ${CMAKE_INSTALL_LIBDIR}/glintmark)
set(glintmark_data ${CMAKE_INSTALL_DATADIR}/glintmark)
set(CMAKE_INSTALL_RPATH $ORIGIN $ORIGIN/..)
# Otherwise, CMake pads the path with empty entries, and programs in the build folder load libraries from the current one
set(CMAKE_BUILD_WITH_INSTALL_RPATH ON)

# The first step of the installation. New folders get the permissions of the umask: with 027 or 077, only root could
# start the programs. The last step in CMakeLists.txt sets those of the program's own folders.
foreach(folder IN ITEMS . ${CMAKE_INSTALL_BINDIR} ${CMAKE_INSTALL_LIBDIR} ${CMAKE_INSTALL_DATADIR})
    install(CODE "set(folder \"\$ENV{DESTDIR}\${CMAKE_INSTALL_PREFIX}/${folder}\")
if(NOT EXISTS \"\${folder}\")
    file(MAKE_DIRECTORY \"\${folder}\")
    file(CHMOD \"\${folder}\" DIRECTORY_PERMISSIONS
        OWNER_READ OWNER_WRITE OWNER_EXECUTE GROUP_READ GROUP_EXECUTE WORLD_READ WORLD_EXECUTE)
endif()")
endforeach()

# Installs a link named FOLDER/NAME to TARGET. Both paths are relative to the prefix.
function(glintmark_link FOLDER NAME TARGET)
    set(link ${PROJECT_BINARY_DIR}/links/${NAME})
    file(RELATIVE_PATH path /${FOLDER} /${TARGET})
    file(MAKE_DIRECTORY ${PROJECT_BINARY_DIR}/links)
    file(CREATE_LINK ${path} ${link} SYMBOLIC)
    install(FILES ${link} DESTINATION ${FOLDER})
endfunction()

set(CPACK_PACKAGE_CONTACT "Seed 0a5539e9 maintainers <maintainers@users.noreply.c-seed-0a5539e9.example>")
set(CPACK_PACKAGE_DESCRIPTION_SUMMARY "catalogs, raw development and HDR for photographers")
set(CPACK_PACKAGE_DESCRIPTION "Glintmark Pro keeps photos in catalogs and develops raw files.
It never writes to the original files.
Glintmark HDR merges bracketed exposures into one picture.")
set(CPACK_PACKAGE_DIRECTORY ${PROJECT_BINARY_DIR})
set(CPACK_STRIP_FILES ON)
set(CPACK_DEBIAN_FILE_NAME DEB-DEFAULT)
set(CPACK_DEBIAN_PACKAGE_SECTION graphics)
set(CPACK_DEBIAN_PACKAGE_SHLIBDEPS ON)
# Plug-ins of Qt, which SHLIBDEPS doesn't find: Glintmark HDR reads TIFF files with one, and buttons are drawn with the other
set(CPACK_DEBIAN_PACKAGE_DEPENDS "qt6-image-formats-plugins, qt6-svg-plugins | libqt6svg6 (<< 6.7)")
set(CPACK_DEBIAN_PACKAGE_RECOMMENDS xdg-utils) # opens the help, and folders
include(CPack)
