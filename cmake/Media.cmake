# Turns the sources under media/ into what the program reads beside itself, redoing only what changed.
# SVG drawings become PNG files and models .b3d files, every other file is copied as it is. A drawing's width in
# pixels is 512 unless media/sizes.txt names another for it. NAME.jpg.svg becomes NAME.jpg, in its own size.
file(GLOB_RECURSE media_files CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR}/media ${PROJECT_SOURCE_DIR}/media/*)
list(REMOVE_ITEM media_files sizes.txt)
file(STRINGS ${PROJECT_SOURCE_DIR}/media/sizes.txt media_sizes REGEX "^[^#]")
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/media/sizes.txt)
foreach(line ${media_sizes})
  string(REGEX MATCH "^([^ ]+) +([0-9]+)" matched "${line}")
  set("media_width_${CMAKE_MATCH_1}" ${CMAKE_MATCH_2})
endforeach()

include(cmake/Models.cmake)
set(media_outputs ${runway_outputs})
foreach(file ${media_files})
  set(source ${PROJECT_SOURCE_DIR}/media/${file})
  if(file MATCHES "\\.jpg\\.svg$")
    string(REGEX REPLACE "\\.svg$" "" target ${CMAKE_BINARY_DIR}/media/${file})
    add_custom_command(OUTPUT ${target} DEPENDS ${source} VERBATIM
      COMMAND rsvg-convert ${source} | convert png:- -quality 90 ${target} COMMENT "Drawing ${file}")
  elseif(file MATCHES "\\.svg$")
    string(REGEX REPLACE "\\.svg$" ".png" target ${CMAKE_BINARY_DIR}/media/${file})
    set(width 512)
    if(DEFINED "media_width_${file}")
      set(width "${media_width_${file}}")
    endif()
    cmake_path(GET target PARENT_PATH folder)
    cmake_path(GET source PARENT_PATH source_folder)
    file(READ ${source} drawing)
    string(REGEX MATCHALL "href=\"[^\"#]+\\.svg" parts "${drawing}")  # a drawing may be put together from others
    list(TRANSFORM parts REPLACE "href=\"" "${source_folder}/")
    add_custom_command(OUTPUT ${target} DEPENDS ${source} ${parts} VERBATIM
      COMMAND ${CMAKE_COMMAND} -E make_directory ${folder}
      COMMAND rsvg-convert -w ${width} ${source} -o ${target} COMMENT "Drawing ${file}")
  elseif(file MATCHES "\\.model$")
    string(REGEX REPLACE "\\.model$" ".b3d" target ${CMAKE_BINARY_DIR}/media/${file})
    add_custom_command(OUTPUT ${target} DEPENDS models ${source} VERBATIM
      COMMAND models ${source} ${target} COMMENT "Modelling ${file}")
  else()
    set(target ${CMAKE_BINARY_DIR}/media/${file})
    add_custom_command(OUTPUT ${target} DEPENDS ${source} VERBATIM
      COMMAND ${CMAKE_COMMAND} -E copy ${source} ${target} COMMENT "Copying ${file}")
  endif()
  list(APPEND media_outputs ${target})
endforeach()

include(cmake/Fonts.cmake)
include(cmake/Practice.cmake)
include(cmake/PracticeTerrain.cmake)
add_custom_target(media ALL DEPENDS ${media_outputs} ${font_outputs} ${practice_outputs})
