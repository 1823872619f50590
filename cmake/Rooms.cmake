# A room is a folder of sources that becomes an object library. All rooms of a program together make one shared
# library, which the program and its tests link: static libraries would lose resources and self-registering objects.

# The sources of FOLDER and its sub-folders. Files named *Kernels.cpp hold loops over pixels: they are compiled for
# speed, by themselves, so that their flags touch nothing else.
function(glintmark_sources OUT FOLDER)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${FOLDER}/*.cpp ${FOLDER}/*.h ${FOLDER}/*.qrc)
    foreach(source IN LISTS sources)
        if(source MATCHES "Kernels\\.cpp$")
            set_source_files_properties(${source} PROPERTIES
                COMPILE_OPTIONS "-O3;-fno-trapping-math;-fno-math-errno;-ffp-contract=off;${GLINTMARK_KERNEL_OPTIONS}"
                SKIP_PRECOMPILE_HEADERS ON)
        endif()
    endforeach()
    set(${OUT} ${sources} PARENT_SCOPE)
endfunction()

# AUTOMOC runs again when a file changes, but not when one is added: then its stamp has to go.
function(glintmark_moc_new_files TARGET)
    set(folder ${CMAKE_CURRENT_BINARY_DIR}/${TARGET}_autogen)
    set(known "")
    if(EXISTS ${folder}/sources.txt)
        file(READ ${folder}/sources.txt known)
    endif()
    if(NOT known STREQUAL "${ARGN}")
        file(REMOVE ${folder}/timestamp)
        file(WRITE ${folder}/sources.txt "${ARGN}")
    endif()
endfunction()

# The small sources of a folder are compiled together, up to six at once. A new file changes the bundles of its own folder only,
# and bundles name no absolute path, so that ccache can share their objects between checkouts.
function(glintmark_bundles OUT NAME ROOT)
    set(bundles "")
    foreach(source IN LISTS ARGN)
        if(NOT source MATCHES "\\.cpp$" OR source MATCHES "Kernels\\.cpp$")
            continue()
        endif()
        set_source_files_properties(${source} PROPERTIES HEADER_FILE_ONLY ON)
        file(RELATIVE_PATH path ${ROOT} ${source})
        get_filename_component(folder ${path} DIRECTORY)
        string(REPLACE "/" "_" folder ${folder})
        math(EXPR bundle "0${count_${folder}} / 6")
        math(EXPR count_${folder} "0${count_${folder}} + 1")
        set(bundle ${CMAKE_CURRENT_BINARY_DIR}/${NAME}/${folder}_${bundle}.cpp)
        list(APPEND bundles ${bundle})
        string(APPEND text_${bundle} "#include \"${path}\"\n")
    endforeach()
    list(REMOVE_DUPLICATES bundles)
    foreach(bundle IN LISTS bundles)
        file(CONFIGURE OUTPUT ${bundle} CONTENT "${text_${bundle}}")
        set_source_files_properties(${bundle} PROPERTIES SKIP_AUTOGEN ON)
    endforeach()
    set(${OUT} ${bundles} PARENT_SCOPE)
endfunction()

# glintmark_room(NAME FOLDER PCH LIBRARIES...): PCH names the target whose precompiled header is used.
function(glintmark_room NAME FOLDER PCH)
    glintmark_sources(sources ${FOLDER})
    get_filename_component(root ${FOLDER} DIRECTORY)
    glintmark_bundles(bundles ${NAME} ${root} ${sources})
    add_library(${NAME} OBJECT ${sources} ${bundles})
    set_target_properties(${NAME} PROPERTIES AUTOMOC ON AUTORCC ON AUTOUIC ON)
    target_link_libraries(${NAME} PUBLIC ${ARGN})
    target_precompile_headers(${NAME} REUSE_FROM ${PCH})
    glintmark_moc_new_files(${NAME} ${sources})
endfunction()

# glintmark_tests(PROGRAM FOLDER LIBRARIES...): one program from all tests of FOLDER; every file FooTest.cpp is a test "Foo".
function(glintmark_tests PROGRAM FOLDER)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${FOLDER}/*.cpp ${FOLDER}/*.h ${FOLDER}/*.qrc)
    if(NOT sources)
        return()
    endif()
    add_executable(${PROGRAM} ${sources})
    set_target_properties(${PROGRAM} PROPERTIES AUTOMOC ON AUTORCC ON)
    target_link_libraries(${PROGRAM} PRIVATE glintmark_testsupport ${ARGN})
    if("glintmark" IN_LIST ARGN)
        target_precompile_headers(${PROGRAM} REUSE_FROM test_headers)
    else()
        target_precompile_headers(${PROGRAM} PRIVATE <precompiled.h> <QTest>)
    endif()
    glintmark_moc_new_files(${PROGRAM} ${sources})
    foreach(source IN LISTS sources)
        get_filename_component(class ${source} NAME_WE)
        if(class MATCHES "Test$")
            string(REGEX REPLACE "Test$" "" name ${class})
            add_test(NAME ${PROGRAM}.${name} COMMAND ${PROGRAM} ${class})
            set_tests_properties(${PROGRAM}.${name} PROPERTIES
                TIMEOUT 300
                ENVIRONMENT "QT_QPA_PLATFORM=offscreen;LC_ALL=C.UTF-8;TSAN_OPTIONS=ignore_noninstrumented_modules=1:die_after_fork=0")
        endif()
    endforeach()
endfunction()
