/*
 * Checks matrix algebra mainly through identities, such as a matrix times its inverse being the
 * identity, because factors like singular vectors have no single right sign. alike() compares with
 * a tolerance of 1e-9 on the largest difference. Expected failures are told apart by their
 * exception type.
 */
#include "HDREngine/math/CGenMatrix.h"
#include "support/TestMain.h"

#include <cmath>

using HDREngine::CGenMatrix;

static bool alike(const CGenMatrix &a, const CGenMatrix &b)
{
    // The sizes are compared first, so the subtraction only runs on matrices of equal shape.
    return a.getNRows() == b.getNRows() && a.getNColumns() == b.getNColumns() && (a - b).getMaxAbsElement() < 1e-9;
}

class GenMatrixTest : public QObject
{
    Q_OBJECT
private slots:
    void inverts()
    {
        // The zero at the top left can't serve as a pivot, so an elimination has to swap rows.
        const CGenMatrix m(3, 3, {0, 2, 1, 1, 1, 0, 3, 0, 1});
        QVERIFY(alike(m * m.getInverse(), CGenMatrix::identity(3)));
        QVERIFY(alike(m.getAdjugate() * (1 / m.getDeterminant()), m.getInverse()));
        QCOMPARE(m.getDeterminant(), -5.0);
        QVERIFY_EXCEPTION_THROWN(CGenMatrix(2, 2, {1, 2, 2, 4}).getInverse(), CGenMatrix::SingularMatrix);
        QVERIFY_EXCEPTION_THROWN(CGenMatrix(2, 3).getInverse(), CGenMatrix::NonSquareMatrix);
        QVERIFY_EXCEPTION_THROWN(m * CGenMatrix(2, 3), CGenMatrix::IncompatibleMatrix);
    }

    void decomposes()
    {
        const CGenMatrix tall(4, 3, {1, 2, 0, -3, 1, 4, 0.5, 0, 2, 7, -1, 1});
        // The diagonal 1, 3 is in ascending order and fails below unless the singular values get
        // sorted.
        for (const CGenMatrix &m : {tall, tall.getTranspose(), CGenMatrix(2, 2, {1, 0, 0, 3})}) {
            CGenMatrix u, s, v;
            m.svd(u, s, v);
            QVERIFY(alike(u * s * v.getTranspose(), m));
            QVERIFY(s.isDiagonal(0) && s(0, 0) >= s(1, 1) && s(1, 1) > 0);
            QVERIFY(alike(m * m.getPseudoInverse() * m, m));
        }
        QVERIFY(alike(tall.getPseudoInverse() * tall, CGenMatrix::identity(3)));
        // This matrix has rank one. Its only nonzero singular value is 2, so the result is the
        // transpose divided by 4.
        QVERIFY(alike(CGenMatrix(2, 2, {1, 1, 1, 1}).getPseudoInverse(), CGenMatrix(2, 2, {0.25, 0.25, 0.25, 0.25})));

        const CGenMatrix symmetric = tall.getTranspose() * tall;
        CGenMatrix values, vectors;
        symmetric.evd(values, vectors);
        QVERIFY(alike(symmetric * vectors, vectors * values));
        QVERIFY(alike(vectors.getTranspose() * vectors, CGenMatrix::identity(3)));
        QVERIFY(values(0, 0) >= values(1, 1) && values(1, 1) >= values(2, 2));
        QVERIFY_EXCEPTION_THROWN(CGenMatrix(1, 1, {std::nan("")}).evd(values, vectors), InvalidArgumentException);
    }

    void covers()
    {
        CGenMatrix mean, covariance;
        // Rows are samples. The deviations are -1 and 1 in both columns, so each covariance is (1
        // + 1) / (2 - 1) = 2.
        CGenMatrix(2, 2, {1, 2, 3, 4}).covariance(mean, covariance);
        QVERIFY(alike(mean, CGenMatrix(1, 2, {2, 3})) && alike(covariance, CGenMatrix(2, 2, {2, 2, 2, 2})));
    }
};
GLINTMARK_TEST(GenMatrixTest)
#include "GenMatrixTest.moc"
