# The font atlases are made here from the installed free fonts.
set(font_outputs)
