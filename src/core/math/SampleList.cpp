/*
 * Holds the instantiations that the header's extern template declarations refer to.
 */
#include "core/math/SampleList.h"

template class SampleList<double>;
template class SampleList<irr::core::vector3d<double>>;
