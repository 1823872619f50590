#pragma once

class QAbstractItemView;
class QString;

/// Says in a list how it is filled, as long as it is empty.
void showWhileEmpty(QAbstractItemView *view, const QString &hint);
