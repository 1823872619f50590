#pragma once

#include <QMap>
#include <QWidget>

/// Shows the panel of one retouching tool, or none.
class ToolsStackWidget : public QWidget
{
    Q_OBJECT
public:
    enum Tools { Crop, Straighten, RedEye, MakeOver, CloneBrush };

    explicit ToolsStackWidget(QWidget *parent = nullptr) : QWidget(parent) { setFixedSize(270, 310); }

    /// Takes ownership of the panel.
    void setPanel(Tools tool, QWidget *panel)
    {
        panel->setParent(this);
        panel->hide();
        m_panels[tool] = panel;
    }

public slots:
    void onToolChange(ToolsStackWidget::Tools tool)
    {
        for (auto panel = m_panels.cbegin(); panel != m_panels.cend(); ++panel)
            (*panel)->setVisible(panel.key() == tool);
    }

private:
    QMap<Tools, QWidget *> m_panels;
};
