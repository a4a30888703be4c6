// A line of the brush on a surface that lies spread out in its picture; `facing` is the place in space. Only the stretch
// that comes nearest counts, so the line is even however it winds.
queue 3000
blend on
depth off
hide none
_Way clear
_Color 1 1 1 1
_Brush 0 1 0
--- pixel
uniform highp sampler2D _Way;  // One column a stretch: its beginning, its end.
uniform vec3 _Brush;           // radius, the width of a pixel, number of stretches
void main() {
  float nearest = 1e9;
  for (int i = 0; i < int(_Brush.z); ++i) {
    vec3 from = texelFetch(_Way, ivec2(i, 0), 0).xyz, way = texelFetch(_Way, ivec2(i, 1), 0).xyz - from;
    vec3 off = facing - from;
    off -= way * clamp(dot(off, way) / max(dot(way, way), 1e-12), 0., 1.);
    nearest = min(nearest, dot(off, off));
  }
  pixel = Thin(_Color) * clamp((_Brush.x - sqrt(nearest)) / _Brush.y + 0.5, 0., 1.);
}
