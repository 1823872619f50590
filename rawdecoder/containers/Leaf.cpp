/*
 * Reads a sequence of packets, each with a marker, a name, a length and data. parse_mos passes
 * each packet to PacketParser::readValue, which stores the values it knows by name, and then
 * searches the same data for nested packets. The number of planes and the mosaic's turn are kept
 * per sequence and combined with the rotation into the filter pattern once the sequence ends.
 */
#include "rawdecoder/containers/Parsers.h"
#include "rawdecoder/develop/ColourMatrix.h"

#include <utility>

namespace rawdecoder {

namespace {

// The index is the type number in the file. Numbers without a name leave the model empty.
constexpr std::string_view backNames[39] = {
    "", "DCB2", "Volare", "Cantare", "CMost", "Valeo 6", "Valeo 11", "Valeo 22", "Valeo 11p", "Valeo 17",
    "", "Aptus 17", "Aptus 22", "Aptus 75", "Aptus 65", "Aptus 54S", "Aptus 65S", "Aptus 75S", "AFi 5", "AFi 6",
    "AFi 7", "Aptus-II 7", "", "", "Aptus-II 6", "", "", "Aptus-II 10", "Aptus-II 5", "",
    "", "", "", "Aptus-II 10R", "Aptus-II 8", "", "Aptus-II 12", "", "AFi-II 12",
};

/// Reads the packets of a Leaf file, which contain named values and further packets.
struct PacketParser
{
    RawScan &scan;
    int planes = 0;
    int mosaicTurn = 0;

    void readValue(std::string_view name, std::uint32_t length)
    {
        Identity &id = scan.id;
        const std::uint64_t start = scan.in.position();
        const std::string text = scan.in.getText(std::min(length, 512u));
        std::string_view rest = text;
        // Successive calls take successive numbers from the text, and a missing one counts as 0.
        // The clamp in integer() keeps the conversion to int defined for numbers of any size.
        const auto number = [&] { return takeNumber(rest).value_or(0); };
        const auto integer = [&] { return int(std::clamp(number(), -1e9, 1e9)); };

        if (name == "JPEG_preview_data") {
            id.thumb_offset = start;
            id.thumb_length = length;
        } else if (name == "icc_camera_profile") {
            id.profile_offset = start;
            id.profile_length = length;
        } else if (name == "ShootObj_back_type") {
            if (const int type = integer(); type >= 0 && type < int(std::size(backNames)))
                id.model = backNames[type];
        } else if (name == "icc_camera_to_tone_matrix" || name == "CaptProf_color_matrix") {
            // One of the two matrices is stored as binary floats, so it must be read again from
            // the start. The other is text.
            scan.in.seek(start);
            std::array<std::array<float, 3>, 3> matrix;
            for (auto &row : matrix)
                for (float &value : row)
                    value = name[0] == 'i' ? scan.in.getFloat() : float(number());
            id.embedded_matrix = romm_coeff(matrix);
        } else if (name == "CaptProf_number_of_planes") {
            planes = integer();
        } else if (name == "CaptProf_raw_data_rotation") {
            id.flip = unsigned(integer());
        } else if (name == "CaptProf_mosaic_pattern") {
            for (int c = 0; c < 4; ++c)
                if (integer() == 1)
                    mosaicTurn = c ^ (c >> 1);
        } else if (name == "ImgProf_rotation_angle") {
            // Subtracts the rotation stored so far, so the packet with the raw data's rotation has
            // to come first.
            id.flip = unsigned(integer()) - id.flip;
        } else if (name == "NeutObj_neutrals" && id.camera_multipliers[0] == 0) {
            const double first = integer();
            // The neutral values are levels of grey, so a multiplier is the first level divided by
            // its own. The first multiplier is thus 1 when its level isn't 0.
            for (int c = 0; c < 3; ++c)
                id.camera_multipliers[c] = float(first / integer());
        } else if (name == "Rows_data") {
            scan.in.seek(start);
            id.loader_flags = scan.in.get4();
        }
    }
};

}

void parse_mos(RawScan &scan, std::uint64_t position)
{
    const ParseBudget::Level level(scan.budget);
    if (!level)
        return;
    ByteCursor &in = scan.in;
    PacketParser packets{scan};
    in.seek(position);
    while (in.get4() == 0x504b5453 && scan.budget.takeEntry()) {
        in.skip(4);
        const std::string name = in.getText(40);
        const std::uint32_t length = in.get4();
        const std::uint64_t start = in.position();
        packets.readValue(name, length);
        // A packet's header alone takes 4 + 4 + 40 + 4 = 52 bytes, so shorter data can't contain a
        // packet.
        if (length >= 52) {
            // Nested packets can't extend beyond their parent.
            const ByteCursor whole = std::exchange(in, in.limited(start, length));
            parse_mos(scan, start);
            in = whole;
        }
        // Independent of how much of the data was read above.
        in.seek(start + length);
    }
    if (packets.planes) {
        constexpr std::uint32_t turned[] = {0x94, 0x61, 0x16, 0x49};
        // The multiplication repeats the byte in all four places of the pattern. A flip of 90 and
        // a turn of 1 select index 2, giving 0x16161616. The mask keeps the index in range for
        // negative or large rotations as well. Several planes have no mosaic, so the pattern is 0.
        scan.id.cfa_pattern = packets.planes == 1 ? 0x01010101u * turned[(int(scan.id.flip) / 90 + packets.mosaicTurn) & 3] : 0;
    }
}

}
