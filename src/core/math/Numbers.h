#pragma once

// Quotient rounded toward zero; a null remainder is left out. Division by 0 gives 0.
unsigned long long divMod(unsigned long long a, unsigned long long b, unsigned long long* remainder);
// The remainder is given without its sign.
long long divMod(long long a, long long b, long long* remainder);

// The bell curve with the standard deviation `sigma`, scaled to 1 at x = 0.
double gauss(double x, double sigma);
