_MainTex white
--- pixel
void main() { pixel = nothing; }
