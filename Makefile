export CTEST_PARALLEL_LEVEL = $(shell nproc)

.PHONY: play test sanitize bench packages

play: packages
	cmake --preset default
	WARNINGS=print cmake --build --preset default --target lumo
	@tools/play

test: packages
	cmake --workflow --preset default

# The same tests under the address and undefined-behaviour sanitizers.
sanitize: packages
	cmake --workflow --preset sanitize

bench:
	@tools/packages libembree-dev
	cmake --preset default
	cmake --build --preset default --target lumo_bench
	build/lumo_bench

packages:
	@tools/packages
