// Arms, legs, ears.
contour on
_MainTex white
_Color 1 1 1 1
_Cutoff 0.5
--- pixel
void main() { pixel = Solid(Skin(Full(texture(_MainTex, st)) * _Color.rgb, 0.10)); }
