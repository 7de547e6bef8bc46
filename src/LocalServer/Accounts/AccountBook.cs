using Mosslight.LocalServer.Storage;

namespace Mosslight.LocalServer.Accounts;

/// <summary>
/// The accounts and who is logged in. An account is known by an identity: a name with a password, a device, or what an outside
/// log-in service says. One log-in at a time counts: the next one ends those before it, with its first use. Before that nobody
/// knows whether it has ever arrived.
/// </summary>
sealed class AccountBook(Database database)
{
    public readonly record struct Login(long Account, string Token, bool IsNew, int LastServer);

    public static string OfName(string name) => "name:" + name.ToLowerInvariant();

    /// <summary>
    /// What a device or an outside log-in service says. It opens the account by itself, so it is kept like a token. A device that
    /// names itself either way is one guest.
    /// </summary>
    public static string OfSecret(string secret) => "outside:" + Secrets.Digest(secret);

    /// <summary>Logs in by identity alone. The account is made on the first visit.</summary>
    public Login Enter(string identity) => database.Transaction(() =>
    {
        var isNew = Find(identity) == 0;
        if (isNew) database.Execute("INSERT INTO account (identity) VALUES ($1)", identity);
        return Renew(Find(identity), isNew);
    });

    /// <summary>Null when there is no such account or the password is wrong.</summary>
    public Login? Enter(string identity, string password)
    {
        var stored = database.Transaction(() =>
            database.Value<string>("SELECT password FROM account WHERE identity = $1", identity));
        return Secrets.IsPassword(password, stored) ? database.Transaction(() => Renew(Find(identity), isNew: false)) : null;
    }

    /// <summary>Goes on with a log-in. Null when another one has come since.</summary>
    public Login? Resume(string token) => AccountOf(token) is not 0 and var account
        ? database.Transaction(() => Renew(account, isNew: false))
        : null;

    /// <summary>False when the name is taken.</summary>
    public bool Register(string identity, string password)
    {
        var hash = Secrets.HashPassword(password);
        return database.Transaction(() =>
        {
            if (Find(identity) != 0) return false;
            database.Execute("INSERT INTO account (identity, password) VALUES ($1, $2)", identity, hash);
            return true;
        });
    }

    /// <summary>The account that this token is logged in to, or 0. To ask is to use it.</summary>
    public long AccountOf(string? token) => string.IsNullOrEmpty(token) ? 0 : database.Transaction(() =>
    {
        var digest = Secrets.Digest(token);
        var account = database.Value<long>("SELECT account FROM log_in WHERE token = $1", digest);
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
        var token = Secrets.NewToken();
        database.Execute("INSERT INTO log_in (account, token) VALUES ($1, $2)", account, Secrets.Digest(token));
        return new Login(account, token, isNew,
            (int)database.Value<long>("SELECT last_server FROM account WHERE id = $1", account));
    }
}
