// A picture times a colour, the same in every light.
hide none
_MainTex white
_Color 1 1 1 1
--- pixel
void main() {
  pixel = vec4(Full(texture(_MainTex, st)) * _Color.rgb, 1);
  FrontOnly();
}
