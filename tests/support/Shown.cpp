/*
 * Turns a widget tree or a menu into lines of text that tests can compare with an expected block.
 * Page walks the widgets recursively: tell() asks text() for the line of one widget, then goes
 * into its contents by tellInside() and tellItems(), or by tellRows() for item views. The walk
 * appends to one list, so the order of the calls is the order of the result. Menus take a separate
 * path through tellActions(), because their entries are actions rather than child widgets.
 * TestSupport::lines() prepares the expected side of the comparison.
 */
#include "support/Shown.h"

#include <QAbstractButton>
#include <QAbstractItemView>
#include <QAbstractSlider>
#include <QAction>
#include <QCheckBox>
#include <QComboBox>
#include <QDockWidget>
#include <QDoubleSpinBox>
#include <QGridLayout>
#include <QGroupBox>
#include <QHeaderView>
#include <QLabel>
#include <QLineEdit>
#include <QMenu>
#include <QMetaProperty>
#include <QPlainTextEdit>
#include <QProgressBar>
#include <QRadioButton>
#include <QScrollBar>
#include <QSpinBox>
#include <QSplitter>
#include <QTabBar>
#include <QTableView>
#include <QTextDocumentFragment>
#include <QTextEdit>
#include <QToolButton>
#include <QTreeView>

#include <algorithm>
#include <numeric>

namespace {

// Strips HTML and collapses white space, so that a label with line breaks still makes one line:
// "<b>Low</b>\n tide" becomes "Low tide".
QString plain(const QString &text)
{
    return (Qt::mightBeRichText(text) ? QTextDocumentFragment::fromHtml(text).toPlainText() : text).simplified();
}

/// True if the button shows neither a text nor a picture, so that users can't tell its purpose.
bool isBlank(const QAbstractButton &button)
{
    const auto *const tool = qobject_cast<const QToolButton *>(&button);
    // A tool button in icon-only style doesn't show its text, unless it has no icon: Qt then falls
    // back to the text. So the text counts in that case too.
    const bool hasText = !button.text().isEmpty() && (!tool || tool->toolButtonStyle() != Qt::ToolButtonIconOnly || button.icon().isNull());
    // Other kinds of buttons are never reported as blank. An arrow counts as a picture, although
    // it isn't in icon().
    if (hasText || !(tool || button.inherits("CIconButton")) || (tool && tool->arrowType() != Qt::NoArrow))
        return false;
    // ARGB32 has four bytes per pixel, so rows have no padding and the pixels can be read as one
    // array. A missing icon gives an image of 0 by 0, and none_of() is true for an empty range:
    // blank.
    const QImage icon = button.icon().pixmap(16).toImage().convertToFormat(QImage::Format_ARGB32);
    const auto *const pixels = reinterpret_cast<const QRgb *>(icon.constBits());
    return std::none_of(pixels, pixels + icon.width() * icon.height(), [](QRgb pixel) { return qAlpha(pixel) > 0; });
}

// Does its whole work in the constructor; afterwards only `lines` is of interest.
class Page
{
public:
    explicit Page(const QWidget &top) : m_top(top) { tell(&top, {}); }

    QStringList lines;

private:
    void tell(const QWidget *widget, const QString &indent);
    void tellInside(const QWidget *widget, const QString &indent);
    void tellItems(const QLayout &layout, const QString &indent, QWidgetList &told);
    void tellRows(const QAbstractItemView &view, const QModelIndex &parent, const QString &indent);
    QString text(const QWidget *widget) const;

    // The reference point for visibility and for the "off" marks. Only a reference, so the widget
    // must outlive the page.
    const QWidget &m_top;
};

/// Returns an empty text if the widget only shows its children.
QString Page::text(const QWidget *widget) const
{
    if (const auto *const label = qobject_cast<const QLabel *>(widget)) {
        const QString text = plain(label->text());
        // A label with both a text and a picture is told by its text.
        return text.isEmpty() && !label->pixmap().isNull() ? QStringLiteral("(picture)") : text;
    }
    if (const auto *const button = qobject_cast<const QAbstractButton *>(widget)) {
        // The tool tip stands in for a missing text, so that the line still identifies the button.
        const QString title = plain(button->text().isEmpty() ? button->toolTip() : button->text());
        if (qobject_cast<const QRadioButton *>(widget))
            return (button->isChecked() ? "(o) " : "( ) ") + title;
        // The partial state must be tested first, because isChecked() is also true for a partially
        // checked box.
        if (const auto *const box = qobject_cast<const QCheckBox *>(widget))
            return (box->checkState() == Qt::PartiallyChecked ? "[-] " : box->isChecked() ? "[x] " : "[ ] ") + title;
        // Comes after radio buttons and check boxes, which are buttons too. A blank button that is
        // pressed in gives "[Save (blank): on]".
        return '[' + title + (isBlank(*button) ? " (blank)" : "") + (button->isChecked() ? ": on]" : "]");
    }
    if (const auto *const choice = qobject_cast<const QComboBox *>(widget)) {
        QStringList items;
        for (int i = 0; i < choice->count(); ++i)
            items += (i == choice->currentIndex() ? "*" : "") + choice->itemText(i);
        // An editable box can hold a text that isn't among its items, so this text follows: {Fit |
        // *Fill} "Fill".
        return '{' + items.join(" | ") + '}' + (choice->isEditable() ? " \"" + choice->currentText() + '"' : QString());
    }
    // displayText() gives what is drawn, such as dots for a password. The placeholder follows
    // outside the quotes, so it can't be mistaken for typed text: "" Name.
    if (const auto *const line = qobject_cast<const QLineEdit *>(widget))
        return '"' + line->displayText() + '"' + (line->text().isEmpty() && !line->placeholderText().isEmpty() ? ' ' + line->placeholderText() : QString());
    // text() includes prefix and suffix, hence the unit in "30 px, 1…100".
    if (const auto *const number = qobject_cast<const QSpinBox *>(widget))
        return QStringLiteral("%1, %2…%3").arg(number->text()).arg(number->minimum()).arg(number->maximum());
    if (const auto *const number = qobject_cast<const QDoubleSpinBox *>(widget))
        return QStringLiteral("%1, %2…%3").arg(number->text()).arg(number->minimum()).arg(number->maximum());
    // Must follow the two number fields, which share this base class and would otherwise lose
    // their ranges.
    if (const auto *const spin = qobject_cast<const QAbstractSpinBox *>(widget)) // dates and times
        return spin->text();
    if (const auto *const slider = qobject_cast<const QAbstractSlider *>(widget))
        return QStringLiteral("%1, %2…%3").arg(slider->value()).arg(slider->minimum()).arg(slider->maximum());
    if (const auto *const progress = qobject_cast<const QProgressBar *>(widget))
        return QStringLiteral("%1 of %2").arg(progress->value()).arg(progress->maximum());
    if (const auto *const text = qobject_cast<const QTextEdit *>(widget))
        return '"' + text->toPlainText() + '"';
    if (const auto *const text = qobject_cast<const QPlainTextEdit *>(widget))
        return '"' + text->toPlainText() + '"';
    if (const auto *const tabs = qobject_cast<const QTabBar *>(widget)) {
        QStringList titles;
        for (int i = 0; i < tabs->count(); ++i)
            titles += (i == tabs->currentIndex() ? "*" : "") + tabs->tabText(i);
        return '{' + titles.join(" | ") + '}';
    }
    // The "= " at the start also tells tell() to indent the contents. A group without a title
    // gives no line, so its contents stay at the outer level.
    if (const auto *const group = qobject_cast<const QGroupBox *>(widget))
        return group->title().isEmpty() ? QString() : "= " + group->title().trimmed() + (group->isCheckable() ? group->isChecked() ? " [x]" : " [ ]" : "");
    if (qobject_cast<const QDockWidget *>(widget))
        return "= " + widget->windowTitle();
    // Reads the property declared with USER true. Item views are left out, because tellRows()
    // tells their contents.
    const QMetaProperty value = widget->metaObject()->userProperty(); // the program's own controls
    return value.isValid() && !qobject_cast<const QAbstractItemView *>(widget) ? value.read(widget).toString() : QString();
}

void Page::tell(const QWidget *widget, const QString &indent)
{
    // isVisibleTo() asks whether the widget would be visible if the top were shown, so it works
    // for windows that never were. The top itself is exempt.
    if (widget != &m_top && !widget->isVisibleTo(&m_top))
        return;
    const QString line = text(widget);
    // Disabling the top disables its descendants as well. Marking them all would say nothing, so
    // "off" appears only while the top is enabled.
    if (!line.isEmpty())
        lines += indent + line + (widget->isEnabled() || !m_top.isEnabled() ? "" : " off");
    // Returns early, because the viewport, headers and scroll bars of a view are child widgets
    // that would be walked otherwise.
    if (const auto *const view = qobject_cast<const QAbstractItemView *>(widget)) {
        if (view->model())
            tellRows(*view, view->rootIndex(), indent);
        return;
    }
    // Controls that text() has told completely. Their inner widgets, such as the line edit within
    // a spin box, would repeat the value.
    const bool isWhole = qobject_cast<const QAbstractButton *>(widget) || qobject_cast<const QComboBox *>(widget) || qobject_cast<const QLineEdit *>(widget)
        || qobject_cast<const QAbstractSpinBox *>(widget) || qobject_cast<const QTextEdit *>(widget) || qobject_cast<const QPlainTextEdit *>(widget)
        || qobject_cast<const QTabBar *>(widget);
    if (!isWhole)
        tellInside(widget, line.startsWith("= ") ? indent + "  " : indent);
}

// Goes from the most to the least reliable order: the positions in a splitter, then the layout,
// then the remaining children in the order of children().
void Page::tellInside(const QWidget *widget, const QString &indent)
{
    // Widgets in a layout are also children of the widget, so without this list the last loop
    // would tell them twice. Hidden ones are entered too.
    QWidgetList told;
    if (const auto *const splitter = qobject_cast<const QSplitter *>(widget))
        for (int i = 0; i < splitter->count(); ++i) {
            told += splitter->widget(i);
            tell(splitter->widget(i), indent);
        }
    if (widget->layout())
        tellItems(*widget->layout(), indent, told);
    // Finds children that were placed without a layout. Windows that merely have this widget as
    // parent, such as dialogs, aren't part of its contents.
    for (const QObject *const child : widget->children()) {
        const auto *const inside = qobject_cast<const QWidget *>(child);
        if (inside && !inside->isWindow() && !told.contains(inside) && !qobject_cast<const QScrollBar *>(inside))
            tell(inside, indent);
    }
}

// Widgets of nested layouts are children of the same widget as those of the outer one, so the
// recursion passes on the same `told`.
void Page::tellItems(const QLayout &layout, const QString &indent, QWidgetList &told)
{
    QList<int> order(layout.count());
    std::iota(order.begin(), order.end(), 0);
    // A grid keeps its items in the order in which they were added. Sorting by row, then column
    // gives the reading order: items added at (1,0), (0,1) and (0,0) are told as 2, 1, 0. Items
    // that start in the same cell keep their order.
    if (const auto *const grid = qobject_cast<const QGridLayout *>(&layout)) {
        const auto place = [grid](int item) {
            int row = 0, column = 0, rows = 0, columns = 0;
            const_cast<QGridLayout *>(grid)->getItemPosition(item, &row, &column, &rows, &columns);
            return std::pair(row, column);
        };
        std::ranges::stable_sort(order, {}, place);
    }
    // Spacers have neither a widget nor a layout and are passed over.
    for (const int i : order) {
        QLayoutItem *const item = layout.itemAt(i);
        if (QWidget *const widget = item->widget()) {
            told += widget;
            tell(widget, indent);
        } else if (item->layout()) {
            tellItems(*item->layout(), indent, told);
        }
    }
}

// Calls itself for expanded items of a tree, with the item as the new parent. Columns come in the
// order of the model, even if the user has moved them.
void Page::tellRows(const QAbstractItemView &view, const QModelIndex &parent, const QString &indent)
{
    const QAbstractItemModel &model = *view.model();
    const auto *const tree = qobject_cast<const QTreeView *>(&view);
    const auto *const table = qobject_cast<const QTableView *>(&view);
    // Stays null for lists, which then show just column 0.
    const QHeaderView *const header = tree ? tree->header() : table ? table->horizontalHeader() : nullptr;
    const auto isHidden = [&](int column) { return header && header->isSectionHidden(column); };
    // Only the outermost call writes the titles; the calls for expanded items have another parent.
    if (parent == view.rootIndex() && header && header->isVisibleTo(&view)) {
        QStringList titles;
        for (int column = 0; column < model.columnCount(parent); ++column)
            if (!isHidden(column))
                titles += model.headerData(column, Qt::Horizontal).toString();
        lines += indent + titles.join(" | ");
    }
    for (int row = 0; row < model.rowCount(parent); ++row) {
        if ((tree && tree->isRowHidden(row, parent)) || (table && table->isRowHidden(row)))
            continue;
        QStringList cells;
        bool isSelected = false;
        for (int column = 0; column < (header ? model.columnCount(parent) : 1); ++column) {
            const QModelIndex index = model.index(row, column, parent);
            // Comes before the test for hidden columns, so a row also counts as selected if only a
            // hidden cell is.
            isSelected |= view.selectionModel() && view.selectionModel()->isSelected(index);
            if (isHidden(column))
                continue;
            const QVariant check = index.data(Qt::CheckStateRole);
            // Without a valid check state the cell has no box at all, which differs from an empty
            // "[ ]". A row may read "- [x] Holiday | 12 off".
            const QString mark = !check.isValid() ? "" : check.toInt() == Qt::Checked ? "[x] " : check.toInt() == Qt::PartiallyChecked ? "[-] " : "[ ] ";
            cells += mark + index.data().toString().simplified() + (index.flags() & Qt::ItemIsEnabled ? "" : " off");
        }
        lines += indent + (isSelected ? "-* " : "- ") + cells.join(" | ");
        // Children and the expanded state belong to the index in column 0, even if that column is
        // hidden.
        const QModelIndex first = model.index(row, 0, parent);
        if (tree && tree->isExpanded(first))
            tellRows(view, first, indent + "  ");
    }
}

/// Removes the "&" before mnemonics and replaces "&&" by "&".
QString unmarked(const QString &text)
{
    QString plain = text;
    // Continues behind the removed mark, so the second "&" of a pair survives: "Save && &Quit"
    // becomes "Save & Quit".
    for (qsizetype mark = plain.indexOf('&'); mark >= 0; mark = plain.indexOf('&', mark + 1))
        plain.remove(mark, 1);
    return plain;
}

// Appends to the caller's list, so the entries of a submenu follow directly after the entry that
// opens it.
void tellActions(const QMenu &menu, const QString &indent, QStringList &lines)
{
    for (const QAction *const action : menu.actions()) {
        if (!action->isVisible())
            continue;
        if (action->isSeparator()) {
            lines += indent + "---";
            continue;
        }
        const QString check = !action->isCheckable() ? "" : action->isChecked() ? "[x] " : "[ ] ";
        const QString keys = action->shortcut().isEmpty() ? "" : ", " + action->shortcut().toString();
        // A full entry reads "[x] Grid, Ctrl+G off".
        lines += indent + check + unmarked(action->text()) + keys + (action->isEnabled() ? "" : " off");
        if (action->menu())
            tellActions(*action->menu(), indent + "  ", lines);
    }
}

}

QStringList TestSupport::shown(const QWidget &top)
{
    return Page(top).lines;
}

QStringList TestSupport::shown(const QMenu &menu)
{
    QStringList lines;
    tellActions(menu, {}, lines);
    return lines;
}

// Drops the blank first and last lines that a raw string has if its brackets stand on lines of
// their own. "\n    = A\n      [B]\n    " gives "= A" and "  [B]".
QStringList TestSupport::lines(const char *block)
{
    // split() returns at least one element, so first() is valid even for an empty block. The list
    // can become empty after that, hence the checks below.
    QStringList lines = QString::fromUtf8(block).split('\n');
    if (lines.first().trimmed().isEmpty())
        lines.removeFirst();
    if (!lines.isEmpty() && lines.last().trimmed().isEmpty())
        lines.removeLast();
    const qsizetype indent = lines.isEmpty() ? 0 : lines.first().size() - lines.first().trimmed().size();
    // Cuts the same number of characters everywhere without looking at them, so no line may be
    // indented less than the first.
    for (QString &line : lines)
        line.remove(0, indent);
    return lines;
}
