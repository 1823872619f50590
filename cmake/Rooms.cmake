# A room is a folder of sources that becomes an object library. All rooms of a program together make one shared
# library, which the program and its tests link: static libraries would lose resources and self-registering objects.

# The sources of FOLDER and its sub-folders. Files named *Kernels.cpp hold loops over pixels: they are compiled for
# speed, by themselves, so that their flags touch nothing else. Where one loop adds up others, GCC would join two rounds
# of it, and then make no vectors of them.
function(glintmark_sources OUT FOLDER)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${FOLDER}/*.cpp ${FOLDER}/*.h ${FOLDER}/*.qrc)
    set(noJam $<$<CXX_COMPILER_ID:GNU>:-fno-loop-unroll-and-jam>)
    foreach(source IN LISTS sources)
        if(source MATCHES "Kernels\\.cpp$")
            set_source_files_properties(${source} PROPERTIES
                COMPILE_OPTIONS "-O3;-fno-trapping-math;-fno-math-errno;-ffp-contract=off;${noJam};${GLINTMARK_KERNEL_OPTIONS}"
                SKIP_PRECOMPILE_HEADERS ON)
        endif()
    endforeach()
    set(${OUT} ${sources} PARENT_SCOPE)
endfunction()

get_target_property(moc Qt6::moc IMPORTED_LOCATION)
configure_file(${CMAKE_CURRENT_LIST_DIR}/moc.in ${PROJECT_BINARY_DIR}/moc @ONLY)
set(glintmark_moc AUTOMOC ON AUTOMOC_EXECUTABLE ${PROJECT_BINARY_DIR}/moc)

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

# glintmark_room(NAME FOLDER PCH LIBRARIES...): PCH names the target whose precompiled header is used.
function(glintmark_room NAME FOLDER PCH)
    glintmark_sources(sources ${FOLDER})
    add_library(${NAME} OBJECT ${sources})
    set_target_properties(${NAME} PROPERTIES ${glintmark_moc} AUTORCC ON AUTOUIC ON UNITY_BUILD ON UNITY_BUILD_BATCH_SIZE 16)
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
    set_target_properties(${PROGRAM} PROPERTIES ${glintmark_moc} AUTORCC ON UNITY_BUILD ON UNITY_BUILD_BATCH_SIZE 4)
    # In a unity build the compiler takes a source's own types for a header's
    target_compile_options(${PROGRAM} PRIVATE -Wno-subobject-linkage)
    target_link_libraries(${PROGRAM} PRIVATE glintmark_testsupport ${ARGN})
    if("glintmark" IN_LIST ARGN)
        target_precompile_headers(${PROGRAM} REUSE_FROM test_headers)
    else()
        target_precompile_headers(${PROGRAM} PRIVATE <precompiled.h> <QTest>)
    endif()
    glintmark_moc_new_files(${PROGRAM} ${sources})
    set(longest 300)
    if(GLINTMARK_SANITIZE) # under which all is several times slower
        set(longest 900)
    endif()
    foreach(source IN LISTS sources)
        get_filename_component(class ${source} NAME_WE)
        if(class MATCHES "Test$")
            string(REGEX REPLACE "Test$" "" name ${class})
            add_test(NAME ${PROGRAM}.${name} COMMAND ${PROGRAM} ${class})
            set_tests_properties(${PROGRAM}.${name} PROPERTIES
                TIMEOUT ${longest}
                ENVIRONMENT "QT_QPA_PLATFORM=offscreen;LC_ALL=C.UTF-8;TSAN_OPTIONS=ignore_noninstrumented_modules=1:die_after_fork=0")
        endif()
    endforeach()
endfunction()
