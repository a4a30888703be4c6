// Small things that fly. _Glow 1 adds their light to what is behind them.
queue 3000
blend on
depth read
hide none
_MainTex white
_Color 1 1 1 1
_TintColor 1 1 1 1
_Glow 0
--- pixel
uniform vec4 _TintColor;
uniform float _Glow;
void main() {
  pixel = Tinted() * Thin(_TintColor);
  pixel.a *= 1. - _Glow;
}
