#pragma once

#include "ui/tools/FineTuneStep.h"

#include <QWidget>

#include <functional>

class QGridLayout;

/// The controls of one adjustment. Emits changed() when the user releases a control, not while it is dragged, and not
/// when showOptions() is called.
class AdjustmentSection : public QWidget
{
    Q_OBJECT
public:
    /// A number in the options, as the user sees it.
    struct Value
    {
        QString name;
        double from;
        double to;
        int decimals;
        std::function<double(const FineTuneOptions &)> get;
        std::function<void(FineTuneOptions &, double)> set;
        QString lowEnd = {}; ///< texts below the ends of the slider
        QString highEnd = {};
    };

    explicit AdjustmentSection(const FineTuneOptions &defaults, const QList<Value> &values = {}, QWidget *parent = nullptr);

    const FineTuneOptions &options() const { return m_options; }
    void showOptions(const FineTuneOptions &options);

    // Add the controls from the top down
    void addValue(const Value &value);
    /// Adds a control of another kind. `load` shows the options in the control, and must not emit signals.
    void addControl(const QString &name, QWidget *control, std::function<void(const FineTuneOptions &)> load);
    /// For such controls: changes the options, and emits changed().
    void change(const std::function<void(FineTuneOptions &)> &set);

signals:
    void changed(const FineTuneOptions &options);

private:
    FineTuneOptions m_options;
    std::vector<std::function<void(const FineTuneOptions &)>> m_loaders;
    QGridLayout *const m_grid;
};
