#include "ui/desk/ThumbRows.h"

#include "core/parallel/ParallelLoop.h"
#include "ui/desk/SortFields.h"

#include <algorithm>

static bool readsAsNumber(const QByteArray &text, double &number)
{
    if (text.isEmpty() || text.size() > 40 || !std::ranges::all_of(text, [](char c) { return (c >= '0' && c <= '9') || std::strchr("+-.eE \t", c); }))
        return false;
    bool isNumber = false;
    number = text.trimmed().toDouble(&isNumber);
    return isNumber;
}

/// Inserts the length of each number before its digits. So "day 2" comes before "day 10", and comparisons stay fast.
static QByteArray withLengths(const QByteArray &text)
{
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    QByteArray result;
    result.reserve(text.size() + 4);
    for (auto c = text.cbegin(); c != text.cend();) {
        if (!isDigit(*c)) {
            result += *c++;
            continue;
        }
        const auto end = std::find_if_not(c, text.cend(), isDigit);
        c = std::find_if(c, end - 1, [](char digit) { return digit != '0'; });
        result += char('0' + std::min<qsizetype>(end - c, 9));
        while (c != end)
            result += *c++;
    }
    return result;
}

SortValue::SortValue(const QVariant &value)
{
    if (value.isNull())
        return;
    if (const int type = value.typeId(); type == QMetaType::LongLong || type == QMetaType::Double) {
        m_kind = Number;
        m_number = value.toDouble();
        return;
    }
    m_text = value.toString().toUtf8();
    m_kind = readsAsNumber(m_text, m_number) ? Number : Text;
    m_text = m_kind == Text ? withLengths(m_text.toLower()) : QByteArray();
}

std::weak_ordering SortValue::operator<=>(const SortValue &other) const
{
    if (m_kind != other.m_kind)
        return m_kind <=> other.m_kind;
    if (m_kind == Text)
        return m_text.compare(other.m_text) <=> 0;
    return m_number < other.m_number ? std::weak_ordering::less : m_number > other.m_number ? std::weak_ordering::greater : std::weak_ordering::equivalent;
}

bool FilterSpec::accepts(const FilterEntry &entry) const
{
    struct Group ///< of bits in the mask
    {
        int first, count, value;
    };
    bool isFiltered = false, all = true, any = false;
    for (const Group &group : {Group{1, 6, entry.rating}, Group{7, 6, entry.label}, Group{13, 3, entry.tag}}) {
        const quint32 every = (1u << group.count) - 1, wanted = mask >> group.first & every;
        if (wanted == 0 || wanted == every)
            continue;
        const bool isWanted = group.value < group.count && wanted >> group.value & 1;
        isFiltered = true;
        all = all && isWanted;
        any = any || isWanted;
    }
    return !isFiltered || (matchAny ? any : all);
}

/// Each core sorts a part. Then the parts are merged in pairs.
template <class Item, class Less> static void sortOnAllCores(std::vector<Item> &items, const Less &less)
{
    constexpr size_t parts = 16, atLeast = 10'000;
    const auto at = [&items](size_t place) { return items.begin() + ptrdiff_t(std::min(place, items.size())); };
    const auto forEach = [&items](size_t length, const auto &work) {
        parallelItems(int((items.size() + length - 1) / length), [&](int i) { work(size_t(i) * length); });
    };
    size_t part = std::max(atLeast, items.size() / parts + 1);
    forEach(part, [&](size_t start) { std::sort(at(start), at(start + part), less); });
    for (; part < items.size(); part *= 2)
        forEach(2 * part, [&](size_t start) { std::inplace_merge(at(start), at(start + part), at(start + 2 * part), less); });
}

ThumbList sortThumbs(const std::vector<ThumbRow> &rows, const ThumbOrder &order, const QSet<HID> &staying)
{
    struct Place
    {
        const ThumbRow *row;
        const SortValue *sort1, *sort2;
    };
    std::vector<Place> places;
    places.reserve(rows.size());
    QHash<DbID, const ThumbRow *> tops; // the first visible photo of each stack
    ThumbList list;
    for (const ThumbRow &row : rows) {
        if (!order.filter.accepts(row.entry) && !staying.contains(row.entry.hid)) {
            list.hidden.push_back(row.entry);
            continue;
        }
        places.push_back({&row, &row.sort1, &row.sort2});
        if (!row.isInStack)
            continue;
        const ThumbRow *&top = tops[row.entry.parentId];
        if (!top || std::pair(row.userOrder, row.entry.hid) < std::pair(top->userOrder, top->entry.hid))
            top = &row;
    }
    const auto isCustom = [](int place) { return place == SortFields::Custom; };
    for (Place &place : places) {
        if (!place.row->isInStack)
            continue;
        const ThumbRow &top = *tops.value(place.row->entry.parentId);
        place.sort1 = isCustom(order.sort1) ? &top.stackOrder : &top.sort1;
        place.sort2 = isCustom(order.sort2) ? &top.stackOrder : &top.sort2;
    }
    sortOnAllCores(places, [&](const Place &a, const Place &b) {
        if (const auto first = *a.sort1 <=> *b.sort1; first != 0)
            return order.isDescending ? first > 0 : first < 0;
        if (const auto second = *a.sort2 <=> *b.sort2; second != 0)
            return order.isDescending ? second > 0 : second < 0;
        const auto rest = [](const ThumbRow &row) {
            return std::tuple(row.entry.parentId.id, row.entry.parentId.db, row.userOrder, row.entry.hid);
        };
        return rest(*a.row) < rest(*b.row);
    });

    list.entries.reserve(places.size());
    list.places.reserve(qsizetype(places.size()));
    list.versions.reserve(qsizetype(places.size()));
    for (const Place &place : places) {
        const FilterEntry &entry = place.row->entry;
        if (list.versions.contains(entry.id))
            continue;
        list.versions.insert(entry.id, int(list.entries.size()));
        list.places.insert(entry.hid, int(list.entries.size()));
        list.entries.push_back(entry);
    }
    QSet<DbID> hidden;
    for (const FilterEntry &entry : list.hidden)
        if (!list.versions.contains(entry.id))
            hidden.insert(entry.id);
    list.total = int(list.entries.size() + size_t(hidden.size()));
    return list;
}
