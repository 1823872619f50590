#include "app/HDRApplication.h"

int main(int argc, char **argv)
{
    return runGlintmarkHDR(argc, argv);
}
