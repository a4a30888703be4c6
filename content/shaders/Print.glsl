// A picture printed on a surface that lies spread out in its picture. Its edges are smooth; where it reaches a place from
// two sides, the nearer one counts.
queue 3000
blend on
depth off
hide none
_MainTex white
_Color 1 1 1 1
_Area 0 0 1 1
_Tiles 1
--- pixel
uniform vec4 _Area;  // of the texture: corner, size
uniform float _Tiles;
void main() {
  vec2 edge = clamp(min(st, 1. - st) / fwidth(st) + 0.5, 0., 1.);
  // From tile to tile the place jumps; how sharp the picture is must not.
  vec2 size = _Tiles * _Area.zw;
  vec4 print = textureGrad(_MainTex, _Area.xy + fract(st * _Tiles) * _Area.zw, dFdx(st) * size, dFdy(st) * size);
  // Last: behind a pixel that is left out its neighbours know no slope.
  if (st2.x > 0.) discard;
  pixel = print * Thin(_Color) * edge.x * edge.y;
}
