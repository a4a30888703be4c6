"""Builds the sounds:  python3 make.py            all
                       python3 make.py coin map   those whose names contain a word
"""
import os
import sys
from concurrent.futures import ProcessPoolExecutor

from effects import EFFECTS, finish
from music import TRACKS
from studio import save

OUT = os.path.normpath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../content/Sounds'))


def build(name):
    if name in TRACKS:
        save(TRACKS[name].render(), f'{OUT}/{name}.ogg', 2)
    else:
        save(finish(EFFECTS[name]), f'{OUT}/{name}.ogg', 4)
    return name


if __name__ == '__main__':
    words = sys.argv[1:]
    names = [n for n in (*TRACKS, *EFFECTS) if not words or any(w in n for w in words)]
    with ProcessPoolExecutor() as pool:
        for name in pool.map(build, names):
            print(name)
