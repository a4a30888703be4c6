// Arms, legs, ears.
contour on
_MainTex white
_Color 1 1 1 1
--- pixel
void main() { pixel = vec4(Skin(Full(texture(_MainTex, st)) * _Color.rgb, 0.10), 1); }
