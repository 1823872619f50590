#include "app/StartUp.h"

int main(int argc, char **argv)
{
    return ourmain(argc, argv);
}
