// Flat pictures that stand in the scene.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
--- pixel
void main() { pixel = Tinted(); }
