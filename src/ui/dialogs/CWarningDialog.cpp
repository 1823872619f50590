#include "ui/dialogs/CWarningDialog.h"

#include "core/settings/Globals.h"
#include "ui_WarningWidget.h"

#include <QDebug>
#include <QIcon>

CWarningDialog::CWarningDialog(const QString &title, const QString &settingName, QWidget *parent, const QString &text,
                               const QString &acceptText, const QString &cancelText)
    : QDialog(parent), m_form(std::make_unique<Ui::WarningWidget>()), m_settingName(settingName)
{
    setWindowFlag(Qt::WindowContextHelpButtonHint, false);
    m_form->setupUi(this);
    setSizeGripEnabled(false);
    setWindowIcon(QIcon(QStringLiteral(":/images/Glintmark.ico")));
    setWindowTitle(QStringLiteral("Glintmark 2"));

    m_form->lblText->setText(title);
    QFont bold = m_form->lblText->font();
    bold.setBold(true);
    m_form->lblText->setFont(bold);
    m_form->lblInfoText->setText(text);
    m_form->lblIcon->setPixmap(QPixmap(QStringLiteral(":/images/Glintmark_48.png")));
    if (!acceptText.isEmpty())
        m_form->btnAccept->setText(acceptText);
    if (!cancelText.isEmpty())
        m_form->btnCancel->setText(cancelText);
    m_form->btnAccept->setDefault(true);
    m_form->btnAccept->setFocus(); // in GNOME, the Return key would tick the box that hides the message
}

CWarningDialog::~CWarningDialog() = default;

void CWarningDialog::setIgnoreWarning(bool mayBeHidden)
{
    m_mayBeHidden = mayBeHidden;
    m_form->chkDontAsk->setVisible(mayBeHidden);
}

void CWarningDialog::on_btnAccept_clicked()
{
    accept();
}

void CWarningDialog::on_btnCancel_clicked()
{
    reject();
}

bool CWarningDialog::runWarning()
{
    const QString showsKey = QStringLiteral("WarningDialog/%1/ShowWarning").arg(m_settingName);
    if (m_mayBeHidden && !globals->settings.value(showsKey, true).toBool()) {
        qDebug() << QStringLiteral("Hidden warning dialog: %1 - %2").arg(m_settingName, m_form->lblInfoText->text());
        return true;
    }
    ensurePolished();
    resize(width(), heightForWidth(width())); // adjustSize() would count the lines for another width
    const bool accepted = exec() == Accepted;
    if (accepted && m_mayBeHidden && m_form->chkDontAsk->isChecked())
        globals->settings.setValue(showsKey, false);
    return accepted;
}

bool CWarningDialog::runInform()
{
    m_form->btnCancel->hide();
    m_form->btnAccept->setText(tr("OK"));
    return runWarning();
}

void CWarningDialog::inform(QWidget *parent, const QString &title, const QString &text)
{
    CWarningDialog notice(title, QStringLiteral("none"), parent, text, QString(), QString());
    notice.setIgnoreWarning(false);
    notice.runInform();
}

CDualWarningDialog::CDualWarningDialog(const QString &title, const QString &settingName, const QString &choiceText, QWidget *parent,
                                       const QString &text, const QString &acceptText)
    : CWarningDialog(title, settingName, parent, text, acceptText, QString())
{
    const QStringList lines = choiceText.split(u'\n');
    m_choice.setText(lines.value(0));
    m_form->QuestionLayout->insertWidget(2, &m_choice);
    if (const QString explanation = lines.value(1); !explanation.isEmpty()) {
        auto *label = new QLabel(explanation, this);
        label->setWordWrap(true);
        m_form->QuestionLayout->insertWidget(3, label);
    }
    connect(&m_choice, &QCheckBox::toggled, this, [this](bool isChosen) {
        m_form->chkDontAsk->setChecked(m_form->chkDontAsk->isChecked() && !isChosen);
        m_form->chkDontAsk->setEnabled(!isChosen);
    });
}

bool CDualWarningDialog::runWarning(bool &choice)
{
    const bool accepted = runWarning();
    choice = accepted && m_choice.isChecked();
    return accepted;
}
