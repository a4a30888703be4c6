export CTEST_PARALLEL_LEVEL = $(shell nproc)

.PHONY: play test names sanitize bench compare packages own_build

play: packages
	cmake --preset default
	WARNINGS=print cmake --build --preset default --target lumo
	@tools/play

test: packages
	cmake --workflow --preset default

# Only the tests that find misspelt names, in content/ and in the code.
names: packages
	@[ -e build/build.ninja ] || cmake --preset default
	@WARNINGS=print cmake --build --preset default --target lumo
	@ctest --test-dir build -L names --output-on-failure

# The same tests under the address and undefined-behaviour sanitizers.
sanitize: packages
	cmake --workflow --preset sanitize

bench: packages
	@tools/packages libembree-dev
	cmake --preset default
	cmake --build --preset default --target lumo_bench
	build/lumo_bench

# What looks different since a commit: make compare SINCE=COMMIT.
compare: packages
	@tools/packages python3-numpy python3-pil
	@tools/compare "$(SINCE)"

packages: own_build
	@tools/packages

# A build writes into the folder in which it was configured.
own_build:
	@for cache in build/CMakeCache.txt build/sanitize/CMakeCache.txt; do \
	  [ ! -e $$cache ] || [ "$$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' $$cache)" -ef . ] || \
	  { echo "This folder was moved or copied: all is built anew."; rm -rf build; }; done
