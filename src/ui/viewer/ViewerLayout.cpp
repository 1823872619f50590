#include "ui/viewer/ViewerLayout.h"

#include <cmath>

QList<DbID> ViewerLayout::photos(const SelectionList::Records &records, const DbID &hot, int atMost)
{
    QList<DbID> shown;
    for (auto record = records.rbegin(); record != records.rend() && shown.size() < atMost; ++record) {
        shown.removeOne(record->id); // a photo with several entries is shown once
        shown.prepend(record->id);
    }
    if (hot.isValid() && !shown.contains(hot)) {
        if (!shown.isEmpty())
            shown.removeLast();
        shown.prepend(hot);
    }
    return shown;
}

std::vector<QRect> ViewerLayout::cells(QSize view, const std::vector<double> &ratios)
{
    const int count = int(ratios.size());
    double logarithms = 0;
    for (const double ratio : ratios)
        logarithms += std::log(ratio);
    const double usual = count ? std::exp(logarithms / count) : 1;

    const auto columnsIn = [&](int rows) { return (count + rows - 1) / rows; };
    int rows = 1;
    double highest = 0;
    for (int tried = 1; tried <= count; ++tried) {
        const double height = std::min(view.width() / (columnsIn(tried) * usual), double(view.height()) / tried);
        if (height > highest + 1e-9) {
            highest = height;
            rows = tried;
        }
    }
    if (!count)
        return {};
    const int columns = columnsIn(rows);
    const int width = (view.width() - 2) / columns, height = (view.height() - 2) / rows;
    const int left = (view.width() - width * columns) / 2, top = (view.height() - height * rows) / 2;
    const int gaps = rows * columns - count;

    std::vector<QRect> cells;
    for (int i = 0; i < count; ++i) {
        const int row = i / columns;
        const int shift = row == rows - 1 ? gaps * width / 2 : 0; // centres a last row with fewer photos
        cells.emplace_back(left + i % columns * width + 1 + shift, top + row * height + 1, width - 2, height - 2);
    }
    return cells;
}
