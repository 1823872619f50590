#pragma once

class QAbstractItemView;
class QString;

/// Shows a text in a list while the list is empty, for instance how to fill it.
void showWhileEmpty(QAbstractItemView *view, const QString &hint);
