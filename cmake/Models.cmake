# Makes .b3d files from the lists of points and faces in media/*.model.
file(GLOB models_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/models/*.cpp)
add_executable(models ${models_sources})
target_include_directories(models PRIVATE src)

# The pictures of the 3D view's runways: one for each of the 36 runway numbers, with the opposite number at the far end.
set(runway_outputs)
foreach(index RANGE 35)
  math(EXPR name "100 + ${index}")
  math(EXPR NEAR_NUMBER "101 + (${index} + 35) % 36")
  math(EXPR FAR_NUMBER "101 + (${index} + 17) % 36")
  foreach(number name NEAR_NUMBER FAR_NUMBER)
    string(SUBSTRING ${${number}} 1 2 ${number})  # the hundred only gave it a leading zero
  endforeach()
  set(drawing ${CMAKE_BINARY_DIR}/runways/runway${name}.svg)
  set(target ${CMAKE_BINARY_DIR}/media/runway${name}.png)
  configure_file(${PROJECT_SOURCE_DIR}/tools/models/runway.svg ${drawing} @ONLY)
  add_custom_command(OUTPUT ${target} DEPENDS ${drawing} VERBATIM
    COMMAND rsvg-convert ${drawing} -o ${target} COMMENT "Drawing runway${name}")
  list(APPEND runway_outputs ${target})
endforeach()
