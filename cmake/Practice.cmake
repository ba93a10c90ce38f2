# The practice region: invented islands, made from their description into a data package beside the program.
file(GLOB description_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/practice/description/*.cpp)
add_library(region_description STATIC ${description_sources})
target_include_directories(region_description PUBLIC src tools)

set(practice_description ${PROJECT_SOURCE_DIR}/tools/practice/region.txt)
set(practice_package ${CMAKE_BINARY_DIR}/media/packages/practice)
set(practice_outputs)
