#pragma once

#include <cstddef>
#include <vector>

// A black-and-white picture.
class Shape {
 public:
  Shape(int width, int height) : width(width), height(height), pixels(std::size_t(width) * height) {}
  char& at(int x, int y) { return pixels[std::size_t(y) * width + x]; }
  char at(int x, int y) const { return pixels[std::size_t(y) * width + x]; }

  const int width, height;

 private:
  std::vector<char> pixels;
};

// How deep each texel's centre lies inside the shape, in texels; negative outside. The shape has `fineness`
// times the resolution of the texels: an even number that divides its width and height.
std::vector<float> signedDistances(const Shape& shape, int fineness);
