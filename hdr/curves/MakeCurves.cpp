// Writes the camera curve files: MakeCurves FOLDER TABLE NAME...
#include <array>
#include <cstdint>
#include <fstream>
#include <iostream>
#include <string>

int main(int count, char **arguments)
{
    if (count < 4) {
        std::cerr << "usage: MakeCurves FOLDER TABLE NAME...\n";
        return 1;
    }
    std::array<float, 256> curve;
    std::ifstream table(arguments[2]);
    for (float &value : curve)
        table >> value;
    if (!table) {
        std::cerr << arguments[2] << " doesn't hold 256 numbers\n";
        return 1;
    }
    for (int i = 3; i < count; ++i) {
        const std::string name = arguments[i];
        std::array<std::uint32_t, 130> title = {};
        std::copy(name.begin(), name.end(), title.begin());
        std::ofstream file(arguments[1] + ("/" + name) + ".CCF", std::ios::binary);
        file.write(reinterpret_cast<const char *>(title.data()), sizeof title);
        for (int channel = 0; channel < 3; ++channel)
            file.write(reinterpret_cast<const char *>(curve.data()), sizeof curve);
        if (!file.flush()) {
            std::cerr << "can't write " << name << ".CCF\n";
            return 1;
        }
    }
}
