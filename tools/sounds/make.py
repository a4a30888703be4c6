"""Builds sounds in the folder $INTO: all, or those whose names contain a word it is given."""
import os
import sys
from concurrent.futures import ProcessPoolExecutor

from effects import EFFECTS, finish
from music import TRACKS
from studio import save

OUT = os.path.join(os.environ['INTO'], 'Sounds')


def build(name):
    if name in TRACKS:
        save(TRACKS[name].render(), f'{OUT}/{name}.ogg', 2)
    else:
        save(finish(EFFECTS[name]), f'{OUT}/{name}.ogg', 4)
    return name


if __name__ == '__main__':
    words = sys.argv[1:]
    names = [n for n in (*TRACKS, *EFFECTS) if not words or any(w in n for w in words)] or sys.exit('No name holds that.')
    with ProcessPoolExecutor() as pool:
        for name in pool.map(build, names):
            print(name)
