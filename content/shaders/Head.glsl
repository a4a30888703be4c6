// The face: skin, and over it what is painted on. Layer 2 lies on the second coordinates, which enlarge the eyes.
contour on
_MainTex white
_Color 1 1 1 1
_Cutoff 0.5
_CleanTex clear
_LayerTex1 clear
_LayerTex2 clear
_LayerTex3 clear
--- pixel
uniform sampler2D _CleanTex, _LayerTex1, _LayerTex2, _LayerTex3;
void Paint(inout vec3 c, vec4 layer) { c = c * (1. - layer.a) + layer.rgb; }
void main() {
  vec3 face = Full(texture(_MainTex, st));
  // Rouge lies on the skin: on a dark one its colour would be gone. It is where the face isn't as it was.
  vec4 clean = texture(_CleanTex, st);
  float rouge = min(distance(face, clean.rgb) * 8., 1.) * clean.a;
  float dark = max(0., 0.8 - dot(_Color.rgb, vec3(0.30, 0.59, 0.11)));
  vec3 c = face * _Color.rgb + (face - min(face.r, min(face.g, face.b))) * rouge * dark * 0.6;
  Paint(c, texture(_LayerTex1, st));
  Paint(c, texture(_LayerTex2, st2));
  Paint(c, texture(_LayerTex3, st));
  pixel = Solid(Skin(c, -0.20));
}
