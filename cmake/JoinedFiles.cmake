# Most files are small, and the compiler spends most of its time on what they include. So up to a dozen files of one
# room are compiled as if they were one. What a file keeps to itself, in an unnamed namespace or as a static function,
# therefore needs a name that no other file of its room uses.
function(join_files_of_rooms target)
  set(most_files 12)
  # In these folders each file describes one kind of thing, by the same names: so they can't be joined.
  list(FILTER ARGN EXCLUDE REGEX "/(chart/elements|ahrs/estimators)/[^/]+$")
  set(room "")
  foreach(file ${ARGN})
    file(RELATIVE_PATH path ${PROJECT_SOURCE_DIR}/src ${file})
    string(REGEX REPLACE "/.*" "" file_room ${path})
    if(NOT file_room STREQUAL room OR count EQUAL most_files)
      if(NOT file_room STREQUAL room)
        set(number 0)
      endif()
      set(room ${file_room})
      set(count 0)
      math(EXPR number "${number} + 1")
    endif()
    math(EXPR count "${count} + 1")
    set_source_files_properties(${file} PROPERTIES UNITY_GROUP ${room}${number})
  endforeach()
  set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
  if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
    target_compile_options(${target} PRIVATE -Wno-subobject-linkage)  # GCC takes the joined files for headers
  endif()
endfunction()
