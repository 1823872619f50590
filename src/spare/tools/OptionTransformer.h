#pragma once

#include <QMap>
#include <QString>

/// Converts the stored values of an option to positions in a choice widget, and back.
class OptionTransformer
{
public:
    OptionTransformer() = default;
    OptionTransformer(const QString &name, const QMap<int, int> &positions) : m_name(name), m_positions(positions) {}

    int xformFromOption(int value) const { return m_positions.value(value, 0); }
    int xformFromDisplay(int position) const { return m_positions.key(position, 0); }

private:
    QString m_name;
    QMap<int, int> m_positions;
};

/// The options that need an OptionTransformer. All others are passed to their widgets unchanged.
class OptionBot
{
public:
    static OptionBot &instance();

    bool contains(const QString &name) const { return m_transformers.contains(name); }
    OptionTransformer &transformer(const QString &name) { return m_transformers[name]; }

private:
    OptionBot();

    QMap<QString, OptionTransformer> m_transformers;
};
