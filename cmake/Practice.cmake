# The practice region: invented islands, made from their description into a data package beside the program.
file(GLOB description_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/practice/description/*.cpp)
add_library(region_description STATIC ${description_sources})
target_include_directories(region_description PUBLIC src tools)

set(practice_description ${PROJECT_SOURCE_DIR}/tools/practice/region.txt)
set(practice_package ${CMAKE_BINARY_DIR}/media/packages/practice)
set(practice_outputs)

# Writes chart files, also for the tests and the benchmarks.
file(GLOB chart_writer_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/chartwriter/*.cpp)
add_library(chart_writer STATIC ${chart_writer_sources})
target_link_libraries(chart_writer PUBLIC region_description velmora_lib)

add_executable(practicechart tools/practice/chart/main.cpp)
target_link_libraries(practicechart PRIVATE chart_writer)
set(practice_chart ${practice_package}/ChartData/Practice.sci)
add_custom_command(OUTPUT ${practice_chart} DEPENDS practicechart ${practice_description} VERBATIM
  COMMAND practicechart ${practice_description} ${practice_package}/ChartData
  COMMENT "Making the chart of the practice region")
list(APPEND practice_outputs ${practice_chart})
