#include "Commands/catalog/CatalogCommand.h"

#include "core/application/UserPrompt.h"

#include <QScopeGuard>

#include <ranges>

void CatalogCommand::add(DbIndex catalog, Work rows, Work files)
{
    m_parts.push_back({BUndoData(catalog), std::move(rows), std::move(files)});
}

bool CatalogCommand::write(Part &part, bool forward, const FileMoves::GoesOn &goesOn)
{
    if (part.isDone == forward)
        return true;
    const QScopeGuard tell([&part] { part.change.tellOfStrangers(); });
    if (part.isMade) {
        part.isDone = part.change.write(forward, {}, goesOn) ? forward : part.isDone;
        return part.isDone == forward;
    }
    part.change = BUndoData(part.change.catalog);
    part.isDone = part.isMade =
        (!part.files || part.files(part.change)) && part.change.write(true, [&part] { return part.rows(part.change); }, goesOn);
    return part.isDone;
}

bool CatalogCommand::write(bool forward)
{
    const auto writeAll = [&](auto &&parts) {
        const qsizetype count = std::ssize(m_parts);
        qsizetype written = 0;
        const auto goesOn = [&](qsizetype done, qsizetype all) { // what takes its time are files that go to another disk
            progress = int(100 * (written * all + done) / (count * all));
            return !isCancelled;
        };
        for (Part &part : parts) {
            if (isCancelled || !write(part, forward, goesOn))
                return false;
            progress = int(100 * ++written / count);
        }
        return true;
    };
    if (forward ? writeAll(m_parts) : writeAll(m_parts | std::views::reverse))
        return true;
    const auto putBack = [&](auto &&parts) {
        for (Part &part : parts)
            if (part.isMade)
                write(part, !forward);
    };
    forward ? putBack(m_parts | std::views::reverse) : putBack(m_parts);
    return false;
}

void CatalogCommand::tell(bool forward)
{
    QStringList left;
    for (const Part &part : m_parts)
        left += part.change.leftFiles();
    if (!left.isEmpty())
        UserPrompt::instance().warn(text(), (forward ? tr("Error Deleting files") : tr("Error undoing the deletion of files")) + u'\n' + BUndoData::listed(left));
}
