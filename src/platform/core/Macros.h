// EACH(M, a, b, c) gives M(a) M(b) M(c), for up to 256 names.
#pragma once

#define JOIN(A, B) JOIN_(A, B)
#define JOIN_(A, B) A##B
#define EACH(M, ...) __VA_OPT__(EACH4(EACH_(M, __VA_ARGS__)))
#define EACH_(M, A, ...) M(A) __VA_OPT__(EACH_AGAIN PARENS(M, __VA_ARGS__))
#define EACH_AGAIN() EACH_
#define PARENS ()
#define EACH4(...) EACH3(EACH3(EACH3(EACH3(__VA_ARGS__))))
#define EACH3(...) EACH2(EACH2(EACH2(EACH2(__VA_ARGS__))))
#define EACH2(...) EACH1(EACH1(EACH1(EACH1(__VA_ARGS__))))
#define EACH1(...) EACH0(EACH0(EACH0(EACH0(__VA_ARGS__))))
#define EACH0(...) __VA_ARGS__
