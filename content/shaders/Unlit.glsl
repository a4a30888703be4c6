// A picture times a colour, the same in every light.
hide none
_MainTex white
_Color 1 1 1 1
_Cutoff 0.5
--- pixel
void main() {
  pixel = Solid(Full(texture(_MainTex, st)) * _Color.rgb);
  FrontOnly();
}
