// Clothes and things: two tones and a rim. The inside of cloth is darker.
hide none
contour on
_MainTex white
_Color 1 1 1 1
--- pixel
void main() {
  vec3 c = Full(texture(_MainTex, st)) * _Color.rgb;
  if (!gl_FrontFacing) c *= shade * shade;
  vec2 day = Day(0.35, 0.);
  pixel = vec4(Rimmed(Shaded(c, day), day), 1);
}
