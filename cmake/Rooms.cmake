# A room is a folder of sources, built as an object library. The rooms of a program are linked to one shared library,
# which the program and its tests use. From static libraries, the linker would drop resources and objects that register
# themselves.

# Lists the sources of FOLDER and its subfolders in OUT. Files named *Kernels.cpp contain loops over pixels. They are
# compiled for speed, separately, because their flags must not apply to other files. -fno-loop-unroll-and-jam: otherwise
# GCC combines iterations of an outer loop that sums up inner ones, and then doesn't vectorise them.
function(glintmark_sources OUT FOLDER)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${FOLDER}/*.cpp ${FOLDER}/*.h ${FOLDER}/*.qrc)
    set(noJam $<$<CXX_COMPILER_ID:GNU>:-fno-loop-unroll-and-jam>)
    foreach(source IN LISTS sources)
        if(source MATCHES "Kernels\\.cpp$")
            set_source_files_properties(${source} PROPERTIES
                COMPILE_OPTIONS "-O3;-fno-trapping-math;-fno-math-errno;${noJam};${GLINTMARK_KERNEL_OPTIONS}"
                SKIP_PRECOMPILE_HEADERS ON)
        endif()
    endforeach()
    set(${OUT} ${sources} PARENT_SCOPE)
endfunction()

get_target_property(moc Qt6::moc IMPORTED_LOCATION)
configure_file(${CMAKE_CURRENT_LIST_DIR}/moc.in ${PROJECT_BINARY_DIR}/moc @ONLY)
set(glintmark_moc AUTOMOC ON AUTOMOC_EXECUTABLE ${PROJECT_BINARY_DIR}/moc)

# AUTOMOC doesn't run again when a file is added. This function deletes its time stamp then.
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

# glintmark_room(NAME FOLDER PCH LIBRARIES...): builds a room. PCH: the target whose precompiled header is used.
function(glintmark_room NAME FOLDER PCH)
    glintmark_sources(sources ${FOLDER})
    add_library(${NAME} OBJECT ${sources})
    set_target_properties(${NAME} PROPERTIES ${glintmark_moc} AUTORCC ON AUTOUIC ON UNITY_BUILD ON UNITY_BUILD_BATCH_SIZE 16)
    target_link_libraries(${NAME} PUBLIC ${ARGN})
    target_precompile_headers(${NAME} REUSE_FROM ${PCH})
    glintmark_moc_new_files(${NAME} ${sources})
endfunction()

# glintmark_tests(PROGRAM FOLDER LIBRARIES...): builds one program from all tests of FOLDER, and adds a test "Foo" for
# each file FooTest.cpp.
function(glintmark_tests PROGRAM FOLDER)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${FOLDER}/*.cpp ${FOLDER}/*.h ${FOLDER}/*.qrc)
    if(NOT sources)
        return()
    endif()
    add_executable(${PROGRAM} ${sources})
    set_target_properties(${PROGRAM} PROPERTIES ${glintmark_moc} AUTORCC ON UNITY_BUILD ON UNITY_BUILD_BATCH_SIZE 4)
    # In a unity build, the compiler takes types defined in a source file for types of a header
    target_compile_options(${PROGRAM} PRIVATE -Wno-subobject-linkage)
    target_link_libraries(${PROGRAM} PRIVATE glintmark_testsupport ${ARGN})
    if("glintmark" IN_LIST ARGN)
        target_precompile_headers(${PROGRAM} REUSE_FROM test_headers)
    else()
        target_precompile_headers(${PROGRAM} PRIVATE <precompiled.h> <QTest>)
    endif()
    glintmark_moc_new_files(${PROGRAM} ${sources})
    set(longest 300)
    if(GLINTMARK_SANITIZE) # makes tests several times slower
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
