#include "catalog/connections/Database.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/CatalogRegister.h"
#include "core/files/DiskRoom.h"
#include "tasks/requestors/AssetHub.h"

#include <QFileInfo>
#include <QRegularExpression>
#include <QStorageInfo>

#include <sqlite3.h>

/// A prepared statement, kept for its next use. Each run reads all rows, so the statement is never left half-way.
struct Database::Prepared
{
    ~Prepared() { sqlite3_finalize(statement); }

    /// Call it after the first step, because SQLite prepares a kept "SELECT *" again if a table has changed.
    const QStringList &columnNames()
    {
        const int now = sqlite3_stmt_status(statement, SQLITE_STMTSTATUS_REPREPARE, 0);
        if (now != preparedAgain) {
            preparedAgain = now;
            columns.clear();
            for (int column = 0; column < sqlite3_column_count(statement); ++column)
                columns << QString::fromUtf8(sqlite3_column_name(statement, column));
        }
        return columns;
    }

    sqlite3_stmt *statement = nullptr;
    QStringList columns;
    int preparedAgain = -1;
};

static constexpr int keptStatements = 200;

static bool isBusy(int code)
{
    return (code & 0xff) == SQLITE_BUSY;
}

/// SQLite also returns these codes if the disk was removed.
static bool isDamage(int code)
{
    return (code & 0xff) == SQLITE_CORRUPT || (code & 0xff) == SQLITE_NOTADB;
}

static bool isStorageFailure(int code)
{
    switch (code & 0xff) {
    case SQLITE_FULL:
    case SQLITE_IOERR:
    case SQLITE_READONLY:
    case SQLITE_CANTOPEN:
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
        return true;
    default:
        return false;
    }
}

/// Avoids QVariant's conversions, which would take longer than the binding.
template <class Integer>
static int bindInteger(sqlite3_stmt *statement, int place, const QVariant &value)
{
    return sqlite3_bind_int64(statement, place, sqlite3_int64(*static_cast<const Integer *>(value.constData())));
}

static int bindTo(sqlite3_stmt *statement, int place, const QVariant &value)
{
    if (value.isNull())
        return sqlite3_bind_null(statement, place);
    switch (value.typeId()) {
    case QMetaType::Bool: return bindInteger<bool>(statement, place, value);
    case QMetaType::Int: return bindInteger<int>(statement, place, value);
    case QMetaType::UInt: return bindInteger<uint>(statement, place, value);
    case QMetaType::LongLong: return bindInteger<qlonglong>(statement, place, value);
    case QMetaType::ULongLong: return bindInteger<qulonglong>(statement, place, value); // row ids have at most 63 bits
    case QMetaType::Float:
    case QMetaType::Double:
        return sqlite3_bind_double(statement, place, value.toDouble());
    case QMetaType::QByteArray: {
        const QByteArray bytes = value.toByteArray();
        return sqlite3_bind_blob64(statement, place, bytes.constData(), sqlite3_uint64(bytes.size()), SQLITE_TRANSIENT);
    }
    default: {
        const QByteArray text = value.toString().toUtf8();
        return sqlite3_bind_text64(statement, place, text.constData(), sqlite3_uint64(text.size()), SQLITE_TRANSIENT,
                                   SQLITE_UTF8);
    }
    }
}

Database::Database(const QString &path, bool create)
{
    open(path, create);
}

Database::Database(DbIndex catalog) : Database(CatalogFolder(CatalogRegister::instance()->spec(catalog).url())) {}

Database::Database(const CatalogFolder &folder) : m_isCatalog(true)
{
    open(folder.file(CatalogFolder::mainFile), false);
    if (!m_handle)
        return;
    // EXTRA: otherwise, a power failure right after a commit could restore the journal, and with it the previous state.
    // cache_spill=OFF: a transaction writes nothing to the files before its commit, so that others can read meanwhile.
    // FAST: doesn't fill free pages with zeros, which would take a third of the time of a large removal.
    bool sound = command("PRAGMA synchronous=EXTRA") == SQLITE_OK && command("PRAGMA cache_spill=OFF") == SQLITE_OK
        && command("PRAGMA secure_delete=FAST") == SQLITE_OK;
    for (const CatalogFolder::Attached &attached : CatalogFolder::attachedFiles) {
        SqlResult result;
        const QString schema = QString::fromLatin1(attached.schema);
        sound = sound && run(QStringLiteral("ATTACH DATABASE ? AS ") + schema, {folder.file(attached.file)}, result)
            && run(QStringLiteral("PRAGMA %1.synchronous=EXTRA").arg(schema), {}, result);
        if (!sound) {
            qWarning() << "Opening" << folder.file(attached.file) << result.error;
            close();
            return;
        }
    }
}

Database::~Database()
{
    close();
}

/// Returns the name of an SQLite file system that deletes only journals, and files that are named like commit records.
/// After a rollback, SQLite deletes the record whose full path is in the journal. If others can write to the folder,
/// that path could lead to any file of the user.
static const char *ownFilesOnly()
{
    static sqlite3_vfs *const usual = sqlite3_vfs_find(nullptr);
    static sqlite3_vfs guarded = [] {
        sqlite3_vfs files = *usual;
        files.zName = "own-files-only";
        files.pNext = nullptr;
        files.xDelete = [](sqlite3_vfs *, const char *name, int sync) {
            static const QRegularExpression record(QStringLiteral("-mj[0-9A-F]{6}9[0-9A-F]{2}$"));
            const bool isJournal = sqlite3_filename_database(name) != name;
            return isJournal || record.match(QString::fromUtf8(name)).hasMatch() ? usual->xDelete(usual, name, sync) : SQLITE_OK;
        };
        return files;
    }();
    [[maybe_unused]] static const int registered = sqlite3_vfs_register(&guarded, 0);
    return guarded.zName;
}

void Database::open(const QString &path, bool create)
{
    // With memory statistics, SQLite would take a lock of the whole process for each allocation.
    [[maybe_unused]] static const int configured = sqlite3_config(SQLITE_CONFIG_MEMSTATUS, 0);
    const int flags = SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX | (create ? SQLITE_OPEN_CREATE : 0);
    if (sqlite3_open_v2(path.toUtf8().constData(), &m_handle, flags, ownFilesOnly()) != SQLITE_OK) {
        qWarning() << "Opening" << path << (m_handle ? sqlite3_errmsg(m_handle) : "no memory");
        close();
        return;
    }
    sqlite3_extended_result_codes(m_handle, 1);
    // Catalogs have none of these. In a catalog from another person, they could run forever, or execute foreign code.
    for (const int feature : {SQLITE_DBCONFIG_ENABLE_VIEW, SQLITE_DBCONFIG_ENABLE_TRIGGER, SQLITE_DBCONFIG_ENABLE_FTS3_TOKENIZER})
        sqlite3_db_config(m_handle, feature, 0, nullptr);
    static const char *functions[] = {"json_each", nullptr}; // the only virtual table that catalogs use
    sqlite3_drop_modules(m_handle, functions);
    CatalogRegister::setupConnection(m_handle, this);
}

void Database::close()
{
    m_prepared.clear();
    sqlite3_close(m_handle);
    m_handle = nullptr;
}

int Database::prepare(const QString &sql, Prepared **prepared)
{
    if (const auto found = m_prepared.constFind(sql); found != m_prepared.constEnd()) {
        *prepared = found->get();
        return SQLITE_OK;
    }
    const QByteArray text = sql.toUtf8();
    auto made = std::make_shared<Prepared>();
    const char *rest = nullptr;
    const int code = sqlite3_prepare_v3(m_handle, text.constData(), int(text.size()) + 1, SQLITE_PREPARE_PERSISTENT,
                                        &made->statement, &rest);
    if (code != SQLITE_OK)
        return code;
    if (!made->statement || !QByteArray(rest).replace(';', ' ').trimmed().isEmpty())
        return SQLITE_MISUSE;
    if (m_prepared.size() >= keptStatements)
        m_prepared.clear();
    *prepared = made.get();
    m_prepared.insert(sql, std::move(made));
    return SQLITE_OK;
}

/// True if a busy statement may be repeated. Without the turn to write, a wait inside SQLite could hold locks on one
/// file while it waits for another, and never end. Outside a transaction, it is safe to repeat the statement. A private
/// connection with an open transaction can't release its locks, so it gives up after about ten seconds.
bool Database::mayTryAgain(int attempt) const
{
    return m_hasTurn || sqlite3_get_autocommit(m_handle) || attempt < 10'000;
}

int Database::prepareWaiting(const QString &sql, Prepared **prepared)
{
    for (int attempt = 0;; ++attempt) {
        const int code = prepare(sql, prepared);
        if (!isBusy(code) || !mayTryAgain(attempt))
            return code;
        CatalogRegister::busy()->pause(attempt);
    }
}

int Database::collect(Prepared &prepared, const QVariantList &values, SqlResult &result)
{
    sqlite3_stmt *const statement = prepared.statement;
    struct Reset
    {
        sqlite3_stmt *statement;
        ~Reset()
        {
            sqlite3_reset(statement);
            sqlite3_clear_bindings(statement);
        }
    } const reset{statement};

    for (int place = 0; place < values.size(); ++place)
        if (const int code = bindTo(statement, place + 1, values.at(place)); code != SQLITE_OK)
            return code;
    int code = sqlite3_step(statement);
    const int columns = sqlite3_column_count(statement);
    for (; code == SQLITE_ROW; code = sqlite3_step(statement))
        result.rows.append(statement, columns);
    if (code == SQLITE_DONE) {
        if (columns)
            result.columns = prepared.columnNames();
        return SQLITE_OK;
    }
    return code;
}

bool Database::run(const QString &sql, const QVariantList &values, SqlResult &result)
{
    result.clear();
    if (!m_handle) {
        result.error = SqlError(QStringLiteral("The database is not open"), SQLITE_CANTOPEN);
        return false;
    }
    int code = SQLITE_OK;
    bool changes = false;
    for (int attempt = 0;; ++attempt) {
        Prepared *prepared = nullptr;
        code = prepareWaiting(sql, &prepared);
        if (code != SQLITE_OK)
            break;
        changes = !sqlite3_stmt_readonly(prepared->statement);
        if (changes && m_failed) {
            result.error = SqlError(QStringLiteral("The transaction has been undone"), SQLITE_ABORT);
            return false;
        }
        if (sqlite3_bind_parameter_count(prepared->statement) != values.size()) {
            result.error = SqlError(QStringLiteral("Parameter count mismatch"), SQLITE_RANGE);
            return false;
        }
        code = collect(*prepared, values, result);
        if (!isBusy(code) || !mayTryAgain(attempt))
            break;
        result.rows.clear();
        CatalogRegister::busy()->pause(attempt);
    }
    if (code == SQLITE_OK) {
        result.active = true;
        if (changes) {
            result.insertId = sqlite3_last_insert_rowid(m_handle);
            result.changedRows = sqlite3_changes(m_handle);
        }
        return true;
    }
    noteFailure(code, sql);
    result.rows.clear();
    result.error = code == SQLITE_MISUSE ? SqlError(QStringLiteral("Not one statement"), code)
                                         : SqlError(QString::fromUtf8(sqlite3_errmsg(m_handle)), code & 0xff);
    // SQLite may also do this after a failed read.
    const bool undoneBySqlite = m_level > 0 && !m_failed && sqlite3_get_autocommit(m_handle);
    const bool isMissed = changes || m_isCatalog; // in a catalog, writes often depend on the read that has failed
    if (undoneBySqlite || (isMissed && m_hasTurn && isStorageFailure(code))) {
        const DiskTrouble trouble = troubleOf(code);
        undo();
        reportDiskError(trouble);
    }
    return false;
}

bool Database::check(const QString &sql, SqlError *error)
{
    Prepared *prepared = nullptr;
    const int code = m_handle ? prepareWaiting(sql, &prepared) : SQLITE_CANTOPEN;
    if (code != SQLITE_OK && error)
        *error = SqlError(m_handle ? QString::fromUtf8(sqlite3_errmsg(m_handle)) : QString(), code & 0xff);
    return code == SQLITE_OK;
}

bool Database::writes(const QString &sql)
{
    Prepared *prepared = nullptr;
    return m_handle && prepareWaiting(sql, &prepared) == SQLITE_OK && !sqlite3_stmt_readonly(prepared->statement);
}

int Database::parameterIndex(const QString &sql, const QString &name)
{
    Prepared *prepared = nullptr;
    if (!m_handle || prepareWaiting(sql, &prepared) != SQLITE_OK)
        return -1;
    return sqlite3_bind_parameter_index(prepared->statement, name.toUtf8().constData()) - 1;
}

bool Database::exec(BSqlQuery &query, const QString &sql, bool)
{
    if (!sql.isEmpty())
        query.setStatement(sql);
    return run(query.m_sql, query.m_values, query.startRun());
}

bool Database::exec(BSqlQuery &query, bool write)
{
    return exec(query, QString(), write);
}

int Database::command(const char *sql)
{
    for (int attempt = 0;; ++attempt) {
        const int code = sqlite3_exec(m_handle, sql, nullptr, nullptr, nullptr);
        if (!isBusy(code) || !mayTryAgain(attempt)) {
            noteFailure(code);
            return code;
        }
        CatalogRegister::busy()->pause(attempt);
    }
}

bool Database::transaction(bool)
{
    if (m_level == 0) {
        if (!m_handle || command("BEGIN") != SQLITE_OK) {
            reportDiskError();
            throwNoConnection();
        }
        AssetHub::beginDelay();
    }
    ++m_level;
    return true;
}

bool Database::commit()
{
    if (m_failed) {
        rollback();
        return false;
    }
    if (m_level > 1) {
        --m_level;
        return true;
    }
    if (m_level == 0)
        return true;
    const int code = command("COMMIT");
    const DiskTrouble trouble = troubleOf(code);
    if (code != SQLITE_OK) {
        qWarning() << "Commit failed:" << sqlite3_errmsg(m_handle);
        undo();
    }
    ended();
    if (code != SQLITE_OK) {
        reportDiskError(trouble);
        throwNoConnection();
    }
    return true;
}

bool Database::rollback()
{
    if (m_level == 0)
        return true;
    undo();
    if (--m_level == 0)
        ended();
    return true;
}

void Database::rollbackAll()
{
    if (m_level == 0)
        return;
    undo();
    ended();
}

/// Call it right after the failure, as SQLite forgets the reason at the next one.
DiskTrouble Database::troubleOf(int code) const
{
    const QString folder = QFileInfo(QString::fromUtf8(sqlite3_db_filename(m_handle, "main"))).path();
    const bool saysFull = (code & 0xff) == SQLITE_FULL; // SQLite also returns this for a damaged file
    constexpr qint64 largeStep = 500'000'000;           // some space is free again, which SQLite had used before
    const bool hasNoRoom = saysFull && (!m_isCatalog || QStorageInfo(folder).bytesAvailable() < largeStep || isDiskFull(folder));
    const bool isFull = hasNoRoom || isDiskFullError(sqlite3_system_errno(m_handle));
    if (!isFull && !(m_isCatalog && isStorageFailure(code)))
        return {};
    return {isFull ? DiskTrouble::Full : saysFull || isDamage(code) ? DiskTrouble::Damaged : DiskTrouble::Away, folder};
}

void Database::noteFailure(int code, const QString &sql)
{
    m_hasLostFiles |= isStorageFailure(code) && (code & 0xff) != SQLITE_FULL;
    m_hasSeenDamage |= isDamage(code);
    m_hasSeenLoss |= isDamage(code) && !sql.contains(QLatin1String(" Thumb "));
}

void Database::ended()
{
    m_level = 0;
    m_failed = false;
    AssetHub::endDelay();
}

void Database::undo()
{
    if (m_handle && !sqlite3_get_autocommit(m_handle))
        sqlite3_exec(m_handle, "ROLLBACK", nullptr, nullptr, nullptr);
    m_failed = m_level > 0;
}
