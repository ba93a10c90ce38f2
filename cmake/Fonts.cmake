# The font atlases are made here from the installed free fonts.
find_package(Freetype REQUIRED)
find_package(PNG REQUIRED)
file(GLOB fontatlas_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/fontatlas/*.cpp)
add_executable(fontatlas ${fontatlas_sources})
target_link_libraries(fontatlas PRIVATE Freetype::Freetype PNG::PNG)

set(font_folder ${CMAKE_BINARY_DIR}/media/sdff)
set(font_outputs ${font_folder}/b612-bold.fnt ${font_folder}/b612-bold.png)
find_file(B612_BOLD B612-Bold.otf PATHS /usr/share/fonts/opentype/b612 REQUIRED)
# DejaVu Sans has the letters that B612 lacks.
find_file(DEJAVU_BOLD DejaVuSans-Bold.ttf PATHS /usr/share/fonts/truetype/dejavu REQUIRED)
add_custom_command(OUTPUT ${font_outputs} DEPENDS fontatlas ${B612_BOLD} ${DEJAVU_BOLD} VERBATIM
  COMMAND ${CMAKE_COMMAND} -E make_directory ${font_folder}
  COMMAND fontatlas ${font_folder}/b612-bold.fnt ${B612_BOLD} ${DEJAVU_BOLD}
  COMMENT "Making the font b612-bold")
