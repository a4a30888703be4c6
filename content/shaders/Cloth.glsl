// Clothes and things: two tones that blend, and a rim. The inside of cloth is darker.
hide none
contour on
_MainTex white
_Color 1 1 1 1
_Cutoff 0.5
--- pixel
void main() {
  vec3 c = Full(texture(_MainTex, st)) * _Color.rgb;
  // The warm shade would turn green cloth muddy.
  vec3 deep = mix(shade, vec3(0.79, 0.84, 0.86), clamp(4.5 * (c.g - c.r), 0., 1.));
  if (!gl_FrontFacing) c *= deep * deep;
  // A clear edge would lie beside an arm like a stain, and run in steps along its seam.
  vec2 day = Day(0.25, 0.25);
  pixel = Solid(Rimmed(c * mix(deep, vec3(1), day.x) * mix(deep, vec3(1), day.y), day));
}
