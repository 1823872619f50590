#include "ui/metaedit/cells/IPropertyCell.h"

#include "Asset/version/VersionAsset.h"
#include "core/values/ShownTexts.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "settings/model/Settings.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QCursor>
#include <QKeyEvent>
#include <QLabel>
#include <QMenu>

IPropertyCell::IPropertyCell(const QString &property, QWidget *value)
    : m_property(property)
    , m_value(value)
    , m_label(new QLabel(value->parentWidget()))
{
    const QString shown = IptcDataDisplay::getDisplayName(property), name = shown.isEmpty() ? property : shown;
    m_label->setText(withColon(name));
    m_label->setToolTip(name);
    m_label->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_label->setObjectName(QStringLiteral("MetadataLabel"));
    m_value->setAccessibleName(name);
    m_value->installEventFilter(this);
}

IPropertyCell::~IPropertyCell()
{
    m_value->disconnect(); // it may lose the focus when it is deleted
    delete m_label;
    delete m_value;
}

void IPropertyCell::update(const AssetPtr<VersionAsset> &version)
{
    const bool isOther = version != m_version;
    if (isOther)
        m_chores.forget();
    m_version = version;
    if (isOther || !isBeingTyped())
        showValue();
}

void IPropertyCell::clearFocus() { m_value->clearFocus(); }

/// The wheel scrolls the panel, and never changes a value. Undo is for text that is being typed; without any, it is left
/// to the program. Escape drops what was typed.
bool IPropertyCell::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::KeyPress && static_cast<QKeyEvent *>(event)->key() == Qt::Key_Escape && m_value->hasFocus()) {
        showValue();
        m_value->clearFocus();
        return true;
    }
    if (!isBeingTyped() && FieldKeys::leave(QKeySequence::Undo, event))
        return true;
    if (event->type() != QEvent::Wheel)
        return QObject::eventFilter(watched, event);
    event->ignore();
    return true;
}

QString IPropertyCell::displayValue() const { return IptcDataDisplay::getDisplayValue(m_property, m_version); }

QString IPropertyCell::rawValue() const { return IptcDataDisplay::getUnModulatedDisplayValue(m_property, m_version); }

void IPropertyCell::commit(const QVariant &value)
{
    auto change = Settings::withMainLayer();
    IptcDataDisplay::setOptionListValue(&*change.mainLayer()->options, m_property, value);
    emit edited(m_version->dbId(), change);
}

// --- Suggestions

void IPropertyCell::enableSuggestions()
{
    m_label->setContextMenuPolicy(Qt::CustomContextMenu);
    connect(m_label, &QWidget::customContextMenuRequested, this, &IPropertyCell::suggest);
}

void IPropertyCell::suggest()
{
    if (!canEdit())
        return;
    const auto texts = std::make_shared<QStringList>();
    const auto offer = [this, texts, place = QCursor::pos()] {
        if (!canEdit())
            return;
        texts->removeAll(displayValue());
        auto *const menu = new QMenu(m_label);
        menu->setAttribute(Qt::WA_DeleteOnClose);
        for (const QString &text : texts->first(std::min<qsizetype>(texts->size(), 10))) {
            const QString line = menu->fontMetrics().elidedText(text.simplified(), Qt::ElideRight, 400);
            connect(menu->addAction(QString(line).replace(u'&', QLatin1String("&&"))), &QAction::triggered, this, [this, text] { takeSuggestion(text); });
        }
        if (texts->isEmpty())
            menu->addAction(tr("no suggestions available"))->setEnabled(false);
        menu->popup(place);
    };
    m_chores.ask([texts, property = m_property, catalog = m_version->dbId().db] { *texts = IptcDataDisplay::autoCompleteList(property, catalog); }, offer, true);
}
