// The same, see-through: shadows, lashes, brows, masks.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
--- pixel
void main() {
  pixel = texture(_MainTex, st) * Thin(_Color);
  if (pixel.a < 0.004) discard;
  FrontOnly();
}
