// Paint on a surface that lies spread out in its picture; `facing` is the place in space. Only the stretch that comes
// nearest counts, so the line is even however it winds. Threads drink it: its edge runs a little, and they show through.
queue 3000
blend on
depth off
hide none
_Way clear
_Color 1 1 1 1
_Brush 0 1 0 0
--- pixel
uniform highp sampler2D _Way;  // One column a stretch: its beginning, its end.
uniform vec4 _Brush;           // radius, the width of a pixel, number of stretches, 1 on threads

float Chance(vec3 cell) { return fract(sin(dot(cell, vec3(12.99, 78.23, 37.72))) * 43758.5); }
// From 0 to 1, smooth from cell to cell.
float Cloud(vec3 place) {
  vec3 cell = floor(place), part = place - cell;
  part *= part * (3. - 2. * part);
  vec4 near = vec4(Chance(cell), Chance(cell + vec3(1, 0, 0)), Chance(cell + vec3(0, 1, 0)), Chance(cell + vec3(1, 1, 0)));
  cell.z += 1.;
  vec4 far = vec4(Chance(cell), Chance(cell + vec3(1, 0, 0)), Chance(cell + vec3(0, 1, 0)), Chance(cell + vec3(1, 1, 0)));
  vec4 both = mix(near, far, part.z);
  vec2 line = mix(both.xz, both.yw, part.x);
  return mix(line.x, line.y, part.y);
}

void main() {
  float nearest = 1e9;
  for (int i = 0; i < int(_Brush.z); ++i) {
    vec3 from = texelFetch(_Way, ivec2(i, 0), 0).xyz, way = texelFetch(_Way, ivec2(i, 1), 0).xyz - from;
    vec3 off = facing - from;
    off -= way * clamp(dot(off, way) / max(dot(way, way), 1e-12), 0., 1.);
    nearest = min(nearest, dot(off, off));
  }
  float soft = max(_Brush.y, _Brush.x * 0.12);
  pixel = vec4(0);
  if (sqrt(nearest) > _Brush.x * 1.2 + soft) return;
  if (_Brush.w == 0.) {
    pixel = Thin(_Color) * clamp((_Brush.x - sqrt(nearest)) / _Brush.y + 0.5, 0., 1.);
    return;
  }
  vec3 place = facing / _Brush.x;
  float cloud = Cloud(place * 1.7);
  float radius = _Brush.x * (0.85 + 0.18 * cloud + 0.12 * Cloud(place * 5.));
  vec2 thread = sin(place.xy * 9.);
  vec3 colour = _Color.rgb * (0.97 + 0.05 * cloud + 0.03 * thread.x * thread.y);
  pixel = Thin(vec4(min(colour, 1.), _Color.a)) * clamp((radius - sqrt(nearest)) / soft + 0.5, 0., 1.);
}
