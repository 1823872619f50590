/*
 * Walks a directory of 16-byte entries and copies sizes, offsets and calibration values into the
 * identity and its phase_one part. Offsets in the entries count from `base`, so they are stored
 * with `base` added. The loader and a missing model name are settled after the loop, since the
 * entries they depend on may come in any order. The byte order set from the header stays on the
 * cursor after the return.
 */
#include "rawdecoder/containers/Parsers.h"
#include "rawdecoder/develop/ColourMatrix.h"

namespace rawdecoder {

void parse_phase_one(RawScan &scan, std::uint64_t base)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    Identity::PhaseOne &phase = id.phase_one;
    // Cleared before the header is checked, so values of an earlier call can't mix with those of
    // this directory.
    phase = {};
    in.seek(base);
    in.order = (in.get4() & 0xffff) == unsigned(ByteOrder::Little) ? ByteOrder::Little : ByteOrder::Big;
    if (in.get4() >> 8 != 0x526177)
        return;
    const std::uint64_t directory = base + in.get4();
    if (directory >= in.end())
        return;
    in.seek(directory);
    const std::uint32_t entries = in.get4();
    in.skip(4);
    // The count comes from the file and may be huge, so the end of the data and the budget stop
    // the loop too.
    for (std::uint32_t i = 0; i < entries && !in.atEnd() && scan.budget.takeEntry(); ++i) {
        const std::uint32_t tag = in.get4();
        in.skip(4);
        const std::uint32_t length = in.get4();
        const std::uint32_t data = in.get4();
        const std::uint64_t next = in.position();
        const int number = sizeFrom(data);
        // The seek is done before it is known whether `data` is an offset or the value itself. The
        // line after the switch returns to the next entry.
        in.seek(base + data);
        switch (tag) {
        case 0x100:
            // The two low bits pick the digit: 0, 1, 2, 3 give flip 0, 6, 5, 3.
            id.flip = unsigned("0653"[data & 3] - '0');
            break;
        case 0x106: {
            std::array<std::array<float, 3>, 3> matrix;
            for (auto &row : matrix)
                for (float &value : row)
                    value = in.getFloat();
            id.embedded_matrix = romm_coeff(matrix);
            break;
        }
        case 0x107:
            for (int c = 0; c < 3; ++c)
                id.camera_multipliers[c] = in.getFloat();
            break;
        case 0x108:
            id.raw_width = number;
            break;
        case 0x109:
            id.raw_height = number;
            break;
        case 0x10a:
            id.left_margin = number;
            break;
        case 0x10b:
            id.top_margin = number;
            break;
        case 0x10c:
            id.width = number;
            break;
        case 0x10d:
            id.height = number;
            break;
        case 0x10e:
            phase.format = data;
            break;
        case 0x10f:
            id.data_offset = base + data;
            break;
        case 0x110:
            id.meta_offset = base + data;
            id.meta_length = length;
            break;
        case 0x112:
            // This is the position of the entry's own data field, not of the place it points to.
            phase.key_offset = next - 4;
            break;
        case 0x210:
            phase.tag_210 = std::bit_cast<float>(data);
            break;
        case 0x21a:
            phase.tag_21a = data;
            break;
        case 0x21c:
            id.strip_offset = base + data;
            break;
        case 0x21d:
            phase.black = data;
            break;
        case 0x222:
            phase.split_column = data;
            break;
        case 0x223:
            phase.row_black_offset = base + data;
            break;
        case 0x224:
            phase.split_row = data;
            break;
        case 0x225:
            phase.column_black_offset = base + data;
            break;
        case 0x301:
            id.model = in.getText(63);
            // Without " camera" the search gives npos, and the minimum keeps the whole text.
            id.model.resize(std::min(id.model.find(" camera"), id.model.size()));
            break;
        default:
            break;
        }
        in.seek(next);
    }
    id.raw_loader = phase.format > 2 ? Loader::PhaseOneCompressed : Loader::PhaseOne;
    id.maximum = 0xffff;
    id.make = "Phase One";
    // A name stored before this call also counts, and isn't replaced by the guess from the height.
    if (!id.model.empty())
        return;
    switch (id.raw_height) {
    case 2060:
        id.model = "LightPhase";
        break;
    case 2682:
        id.model = "H 10";
        break;
    case 4128:
        id.model = "H 20";
        break;
    case 5488:
        id.model = "H 25";
        break;
    default:
        break;
    }
}

}
