#include "app/ProApplication.h"

int main(int argc, char **argv)
{
    return runGlintmarkPro(argc, argv);
}
