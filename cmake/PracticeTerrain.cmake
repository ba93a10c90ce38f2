# The practice region's terrain. Making it takes a second or two, so the generator is built without sanitizers.
file(GLOB practiceterrain_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/practice/terrain/*.cpp)
add_executable(practiceterrain ${practiceterrain_sources} src/core/files/CompressedFile.cpp)
target_link_libraries(practiceterrain PRIVATE region_description ZLIB::ZLIB)
target_compile_options(practiceterrain PRIVATE -O2 -fno-sanitize=all)

add_custom_command(OUTPUT ${practice_package}/Terrain/dirty.ini DEPENDS practiceterrain ${practice_description} VERBATIM
  COMMAND practiceterrain ${practice_description} ${practice_package}/Terrain
  COMMENT "Shaping the practice region's terrain")
list(APPEND practice_outputs ${practice_package}/Terrain/dirty.ini)
