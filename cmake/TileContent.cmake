# The table of the map tiles that are all sea or all ice, made from the GSHHG shorelines and compiled into the program.
add_executable(tilecontent tools/tilecontent/main.cpp tools/tilecontent/Shorelines.cpp)
target_include_directories(tilecontent PRIVATE src)
find_file(GSHHG_SHORELINES binned_GSHHS_i.nc PATHS /usr/share/gmt-gshhg REQUIRED)
find_program(NCDUMP ncdump REQUIRED)
set(tile_content ${CMAKE_BINARY_DIR}/tiles/TileContentTable.cpp)
add_custom_command(OUTPUT ${tile_content} DEPENDS tilecontent ${GSHHG_SHORELINES} VERBATIM
  COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/tiles
  COMMAND ${NCDUMP} ${GSHHG_SHORELINES} | $<TARGET_FILE:tilecontent> /dev/stdin ${tile_content}
  COMMENT "Making the table of sea and ice")
target_sources(velmora_lib PRIVATE ${tile_content})
