// Things and scenery: as cloth, without a line around them.
hide none
option _MainTex
_MainTex white
_Color 1 1 1 1
_Cutoff 0.5
--- pixel
void main() {
  vec3 c = _Color.rgb;
#ifdef WITH_OPTION
  c *= Full(texture(_MainTex, st));
#endif
  if (!gl_FrontFacing) c *= shade * shade;
  vec2 day = Day(0.35, 0.);
  pixel = Solid(Rimmed(Shaded(c, day), day));
}
