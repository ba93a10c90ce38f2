/*
 * Checks how a font measures text, finds characters in it and turns it into quads, with the small
 * font that TinyFont supplies. The expected numbers follow from its widths: A takes 12, B 14, the
 * space 10 and the dash 5, and B moves 2 to the left after an A. Measuring, pointing and drawing
 * use the font's default scale, so tests that set it expect scaled results from then on.
 */
#include <gtest/gtest.h>

#include "gui/text/FlexibleFont.h"
#include "support/Devices.h"
#include "support/TinyFont.h"

using irr::core::dimension2du;
using irr::core::vector2df;

namespace {

class FlexibleFontTest : public testing::Test {
 protected:
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  TinyFont tiny{device.get()};
  FlexibleFont& font = tiny.get();

  void fill(MeshBuffer2D& mesh, const std::wstring& text, bool centreLines = false, float italic = 0) {
    font.fillMeshBuffer(mesh, text.c_str(), 4, centreLines, irr::video::SColor(0xFF112233), italic, nullptr,
                        irr::video::EMT_SOLID, true, true);
  }
};

TEST_F(FlexibleFontTest, MeasuresText) {
  const struct {
    const wchar_t* text;
    irr::u32 width, height;
  } cases[] = {
      {L"", 0, 20},         {L"A", 12, 20},      {L"AB", 24, 20},  // kerned
      {L"A\nB", 14, 38},                                           // no kerning over a line break
      {L"A\n", 12, 38},     {L"\xE000", 10, 20},                   // an unknown character is a space
      {L"AAA\rA", 36, 20},  {L"\tA", 52, 20},                      // a tab stop every 40
      {L"    \tA", 92, 20},                                        // the next one, even from a stop
      {L"A\t", 12, 20},
  };
  // AB measures 12 + 14 - 2 = 24. A second line adds 18 to the height of 20. After four spaces,
  // which end at 40, the tab goes on to 80, and the A makes it 92.
  for (const auto& expected : cases)
    EXPECT_EQ(font.getDimension(expected.text), dimension2du(expected.width, expected.height))
        << testing::PrintToString(std::wstring(expected.text));

  // With one space to a tab the text is 10 + 12 = 22 wide; the scale makes that 11, and the height
  // 40.
  EXPECT_EQ(font.getDimensionWithTabs(L"\tA", 1, vector2df(0.5, 2)), dimension2du(11, 40));
  EXPECT_EQ(font.getDimensionWithTabs(L"\tA", 0, vector2df(1, 1)), dimension2du(22, 20)) << "0 counts as 1";
  font.setDefaultScale(vector2df(1.5, 1.5));
  // The kerning of -2 is scaled by 1.5. Without a letter before it there is none.
  EXPECT_EQ(font.getKerningWidth(L"B", L"A"), -3);
  EXPECT_EQ(font.getKerningWidth(L"B", nullptr), 0);
}

TEST_F(FlexibleFontTest, ScalesATextIntoABox) {
  // One texel is added before dividing: 74 / (36 + 1) = 2. The height below works alike, 42 / (20
  // + 1) = 2.
  const float scale = font.calculateOptimalScale(L"AAA", dimension2du(74, 1000), -1);
  EXPECT_FLOAT_EQ(scale, 2);  // 36 texels and one to spare
  EXPECT_FLOAT_EQ(font.calculateOptimalScale(L"AAA", dimension2du(1000, 42), -1), 2);
}

// The answer is the letter before the first one that begins to the right of the pointer. At 26
// that one is the third, which begins at 50, so the result is 1. At 50 none is left, hence -1, and
// left of the text it is the first letter.
TEST_F(FlexibleFontTest, FindsTheCharacterUnderThePointer) {
  font.setDefaultScale(vector2df(2, 2));
  // The letters are drawn from 1, 13 and 25 on.
  EXPECT_EQ(font.getCharacterFromPos(L"AAA", 2 * 12), 0);
  EXPECT_EQ(font.getCharacterFromPos(L"AAA", 2 * 13), 1);
  EXPECT_EQ(font.getCharacterFromPos(L"AAA", 2 * 25), -1) << "nothing begins further right";
  EXPECT_EQ(font.getCharacterFromPos(L"AAA", -50), 0);
  EXPECT_EQ(font.getCharacterFromPos(L"", 0), -1);
}

TEST_F(FlexibleFontTest, FillsAMeshWithAQuadForEachCharacter) {
  MeshBuffer2D mesh;
  fill(mesh, L"A\nB", false, 0.5);
  ASSERT_EQ(mesh.Vertices.size(), 8u);
  ASSERT_EQ(mesh.Indices.size(), 12u);
  // The corners come as upper left, lower left, upper right, lower right. The slant pushes the
  // upper edge to the right by half the height of 12, so the first A begins at 1 + 6 = 7 above and
  // at 1 below. The second line lies 18 lower.
  const float places[][2] = {{7, 3}, {1, 15}, {17, 3}, {11, 15}, {5, 21}, {-1, 33}, {17, 21}, {11, 33}};
  for (irr::u32 i = 0; i < 8; ++i) {
    EXPECT_FLOAT_EQ(mesh.Vertices[i].Pos.X, places[i][0]) << i;
    EXPECT_FLOAT_EQ(mesh.Vertices[i].Pos.Y, places[i][1]) << i;
  }
  // The slanted quads reach from -1 to 17 across and from 3 to 33 down.
  EXPECT_EQ(get2DDimensionFromMeshBuffer(mesh), dimension2du(18, 30));

  fill(mesh, L"A");
  EXPECT_EQ(mesh.Vertices.size(), 12u) << "texts are appended";
  // Indices of an appended text count from the vertices that were there before, here 8.
  EXPECT_EQ(mesh.Indices[12], 8);
}

TEST_F(FlexibleFontTest, CentresLinesInWholeTexels) {
  MeshBuffer2D mesh;
  fill(mesh, L"A\nAAB\nAAA", true);  // 12, 36 and 36 wide
  // The first line has 36 - 12 = 24 free. Half of that and the letter's offset of 1 make 13.
  EXPECT_FLOAT_EQ(mesh.Vertices[0].Pos.X, 13);
  EXPECT_FLOAT_EQ(mesh.Vertices[4].Pos.X, 1);

  MeshBuffer2D narrow;
  fill(narrow, L"A-\nBA--", true);  // 17 and 36: 19 free
  // Half of 19 is rounded down to 9, and the offset of 1 makes 10. A fraction would put the
  // letters between texels.
  EXPECT_FLOAT_EQ(narrow.Vertices[0].Pos.X, 10);
}

TEST_F(FlexibleFontTest, ReplacesATextThatDoesNotFitTheMesh) {
  // Four vertices a letter make 65536, as many as 16-bit indices can address.
  const std::wstring longest(16384, L'A');
  MeshBuffer2D mesh;
  fill(mesh, longest);
  EXPECT_EQ(mesh.Vertices.size(), 65536u);
  EXPECT_EQ(mesh.Indices.getLast(), 65535);

  testing::internal::CaptureStderr();
  fill(mesh, L"A");
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Meshbuffer full: Cannot even fill error message.\n");
  EXPECT_EQ(mesh.Vertices.size(), 65536u);

  MeshBuffer2D other;
  fill(other, longest + L'A');
  // One letter too many, and the message takes the place of the whole text. It gets a quad for
  // each of its characters, blanks included.
  EXPECT_EQ(other.Vertices.size(), 4 * std::string("Text too long for meshbuffer.").size());
}

TEST_F(FlexibleFontTest, KeepsTheSoftEdgeAsWideAtEverySize) {
  const irr::core::recti place(0, 0, 100, 100);
  font.draw(L"A", place, irr::video::SColor(0xFFFFFFFF));
  // Drawing leaves the smoothing in the manager. At twice the scale it has to be half as large, or
  // the edge would grow with the letters.
  EXPECT_FLOAT_EQ(tiny.getManager().getSmoothing(), 0.09375);
  font.setDefaultScale(vector2df(2, 2));
  font.draw(L"A", place, irr::video::SColor(0xFFFFFFFF));
  EXPECT_FLOAT_EQ(tiny.getManager().getSmoothing(), 0.046875);
}

}  // namespace
