#pragma once

#include "ui/tools/FineTuneStep.h"

#include <QWidget>

#include <functional>

class QGridLayout;

/// The controls of one adjustment. They tell when the user has let them go, not while he drags them; showing options tells
/// nothing.
class AdjustmentSection : public QWidget
{
    Q_OBJECT
public:
    /// A number of the options, as the user sees it.
    struct Value
    {
        QString name;
        double from;
        double to;
        int decimals;
        std::function<double(const FineTuneOptions &)> get;
        std::function<void(FineTuneOptions &, double)> set;
        QString lowEnd = {}; ///< what stands below the slider's ends
        QString highEnd = {};
    };

    explicit AdjustmentSection(const FineTuneOptions &defaults, const QList<Value> &values = {}, QWidget *parent = nullptr);

    const FineTuneOptions &options() const { return m_options; }
    void showOptions(const FineTuneOptions &options);

    // From the top down
    void addValue(const Value &value);
    /// Adds a control of another kind; `load` shows the options in it, silently.
    void addControl(const QString &name, QWidget *control, std::function<void(const FineTuneOptions &)> load);
    /// What such a control calls.
    void change(const std::function<void(FineTuneOptions &)> &set);

signals:
    void changed(const FineTuneOptions &options);

private:
    FineTuneOptions m_options;
    std::vector<std::function<void(const FineTuneOptions &)>> m_loaders;
    QGridLayout *const m_grid;
};
