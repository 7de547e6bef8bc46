using Mosslight.LocalServer.Storage;

namespace Mosslight.LocalServer.Accounts;

/// <summary>
/// The accounts and who is logged in. An account is known by an identity: a name with a password, a device, or what an outside
/// log-in service says. Only one log-in of an account is valid: a new one ends the earlier ones when its token is first used,
/// because before that the client may never have received it.
/// </summary>
sealed class AccountBook(Database database, bool hasOneGuest)
{
    public readonly record struct Login(long Account, string Token, bool IsNew, int LastServer);

    public static string OfName(string name) => "name:" + name.ToLowerInvariant();

    /// <summary>
    /// The identity for the text that a device or an outside log-in service sends. That text opens the account without a password, so only its digest
    /// is kept. The same text opens the same account, whichever of the two sends it.
    /// </summary>
    public static string OfSecret(string secret) => "outside:" + Secrets.Digest(secret);

    /// <summary>Logs in by identity alone. The account is made on the first visit.</summary>
    public Login Enter(string identity) => database.Transaction(() =>
    {
        if (hasOneGuest && Find(identity) == 0)
            database.Execute("""
                UPDATE account SET identity = $1 WHERE id = (
                    SELECT account FROM log_in WHERE account IN (SELECT id FROM account WHERE password IS NULL)
                        AND account IN (SELECT account FROM player)
                    ORDER BY number DESC LIMIT 1)
                """, identity);
        bool isNew = Find(identity) == 0;
        if (isNew) database.Execute("INSERT INTO account (identity) VALUES ($1)", identity);
        return Renew(Find(identity), isNew);
    });

    /// <summary>Logs in with a password. Null when there is no such account or the password is wrong.</summary>
    public Login? Enter(string identity, string password)
    {
        string? stored = database.Transaction(() =>
            database.Value<string>("SELECT password FROM account WHERE identity = $1", identity));
        return Secrets.IsPassword(password, stored) ? database.Transaction(() => Renew(Find(identity), isNew: false)) : null;
    }

    /// <summary>Logs in again with the token of an earlier log-in. Null when another log-in has ended that one since.</summary>
    public Login? Resume(string token) => AccountOf(token) is not 0 and var account
        ? database.Transaction(() => Renew(account, isNew: false))
        : null;

    /// <summary>Makes an account with a name and a password. False when the name is taken.</summary>
    public bool Register(string identity, string password)
    {
        string hash = Secrets.HashPassword(password);
        return database.Transaction(() =>
        {
            if (Find(identity) != 0) return false;
            database.Execute("INSERT INTO account (identity, password) VALUES ($1, $2)", identity, hash);
            return true;
        });
    }

    /// <summary>
    /// The account that this token is logged in to, or 0. Asking counts as using the token, which ends the earlier log-ins of the account.
    /// </summary>
    public long AccountOf(string? token) => string.IsNullOrEmpty(token) ? 0 : database.Transaction(() =>
    {
        string digest = Secrets.Digest(token);
        long account = database.Value<long>("SELECT account FROM log_in WHERE token = $1", digest);
        database.Execute("DELETE FROM log_in WHERE account = $1 AND number < (SELECT number FROM log_in WHERE token = $2)", account, digest);
        return account;
    });

    /// <summary>Deletes the account with all its players.</summary>
    public void Delete(long account) => database.Transaction(() =>
    {
        PlayerList.DeleteAll(database, account);
        database.Execute("DELETE FROM account WHERE id = $1", account);
        return true;
    });

    long Find(string identity) => database.Value<long>("SELECT id FROM account WHERE identity = $1", identity);

    Login Renew(long account, bool isNew)
    {
        string token = Secrets.NewToken();
        database.Execute("INSERT INTO log_in (account, token) VALUES ($1, $2)", account, Secrets.Digest(token));
        return new Login(account, token, isNew,
            (int)database.Value<long>("SELECT last_server FROM account WHERE id = $1", account));
    }
}
