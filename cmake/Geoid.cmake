# The table of geoid heights, made from the published grid. It is compiled into the program, which reads no file for it.
add_executable(geoidgrid tools/geoidgrid/main.cpp)
target_include_directories(geoidgrid PRIVATE src)
find_file(EGM96_GRID egm96_15.gtx PATHS /usr/share/proj REQUIRED)
set(geoid_table ${CMAKE_BINARY_DIR}/geoid/Undulations.cpp)
add_custom_command(OUTPUT ${geoid_table} DEPENDS geoidgrid ${EGM96_GRID} VERBATIM
  COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/geoid
  COMMAND geoidgrid ${geoid_table} ${EGM96_GRID}
  COMMENT "Making the table of geoid heights")
target_sources(velmora_lib PRIVATE ${geoid_table})
