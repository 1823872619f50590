#include "settings/edits/Rotation.h"

#include "options/list/OptionList.h"

#include <QPolygonF>
#include <QtMath>

double rotationAngle(const OptionList &options) { return qDegreesToRadians(options.get(Options::rotateangle)); }

QTransform rotationTransform(double radians, QSize size)
{
    if (radians == 0)
        return {};
    const QPoint centre(size.width() / 2, size.height() / 2);
    const auto turn = [&](QTransform transform) {
        transform.translate(centre.x(), centre.y());
        transform.rotateRadians(radians);
        transform.translate(-centre.x(), -centre.y());
        return transform;
    };
    const QPointF corner = turn({}).map(QPolygonF(QRectF(QPointF(), size))).boundingRect().topLeft();
    return turn(QTransform::fromTranslate(-corner.x(), -corner.y()));
}
