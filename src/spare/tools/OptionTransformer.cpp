#include "spare/tools/OptionTransformer.h"

OptionBot &OptionBot::instance()
{
    static OptionBot bot;
    return bot;
}

OptionBot::OptionBot()
{
    const QString newTone = QStringLiteral("newTone");
    m_transformers.insert(newTone, OptionTransformer(newTone, {
        {0, 4}, // Portrait
        {1, 1}, // Product
        {2, 7}, // Wedding
        {3, 8}, // Event
        {4, 0}, // Product Reduced
        {5, 2}, // Product Grayscale
        {6, 3}, // Portrait Reduced
        {7, 5}, // Portrait Grayscale
        {8, 6}, // High Contrast
    }));
}
