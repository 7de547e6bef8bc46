/*
 * Carries the data for registering, logging in, choosing a server, fetching configuration tables
 * and checking texts. The log-in requests differ in their credentials, while ApiLogin gathers
 * token, account and last server in one reply. ApiAccountInfo and ServerInfo are each embedded in
 * two replies, so a change to either alters both. Objects are written as arrays ordered by key: a
 * new field takes the next free number, and existing numbers must stay as they are.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class CheckSensitiveWords
    {
        [Key(0)] public string text;
    }

    [MessagePackObject]
    public class ApiAccountDestroy
    {
        [Key(0)] public long accountId;
    }

    [MessagePackObject]
    public class ApiAccountLogin
    {
        [Key(0)] public string account;
        [Key(1)] public string password;
    }

    [MessagePackObject]
    public class ApiAccountRegister
    {
        [Key(0)] public string account;
        [Key(1)] public string password;
    }

    /// <summary>
    /// All names share one string: a,b asks for two tables, and a table name cannot itself contain
    /// a comma.
    /// </summary>
    [MessagePackObject]
    public class ApiConfigDataGet
    {
        /// <summary>Names of tables, joined by commas.</summary>
        [Key(0)] public string names;
    }

    [MessagePackObject]
    public class ApiGuestLogin
    {
        [Key(0)] public string deviceid;
    }

    [MessagePackObject]
    public class ApiIdentityVerify
    {
        [Key(0)] public string idcard;
        [Key(1)] public string name;
    }

    [MessagePackObject]
    public class ApiServerLogin
    {
        [Key(0)] public int serverId;
    }

    [MessagePackObject]
    public class ApiThirdPartyLogin
    {
        /// <summary>The text before the token when a client logs in again with the token of an earlier log-in.</summary>
        public const string Session = "session:";

        /// <summary>
        /// For the token abc the text is session:abc; the prefix has 8 characters, so the token
        /// begins at index 8. Session is a constant, hence static, and is not written with the
        /// message.
        /// </summary>
        [Key(0)] public string data;
    }
}

namespace VDKNetWork.Response
{
    /// <summary>
    /// The Request namespace has a class of the same name, so code that imports both namespaces
    /// must qualify it.
    /// </summary>
    [MessagePackObject]
    public class CheckSensitiveWords
    {
        [Key(0)] public bool result;
        [Key(1)] public string text;
    }

    [MessagePackObject]
    public class ApiAccountInfo
    {
        [Key(0)] public long accountId;
        [Key(1)] public string platform;
        [Key(2)] public string channel;
        [Key(3)] public int timeZone;
        [Key(4)] public bool isVerified;
        [Key(5)] public bool isAdult;
        [Key(6)] public int age;
    }

    [MessagePackObject]
    public class ApiAccountRegister
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class ApiAppCheck
    {
        [Key(0)] public bool checking;
        [Key(1)] public string apiHost;
        [Key(2)] public string wsHost;
    }

    [MessagePackObject]
    public class ApiCheckVersion
    {
        [Key(0)] public string version;
        [Key(1)] public bool result;
        [Key(2)] public string url;
    }

    [MessagePackObject]
    public class ApiConfigDataGet
    {
        [Key(0)] public List<ConfigData> list;
    }

    [MessagePackObject]
    public class ApiConfigInfoGet
    {
        [Key(0)] public List<ConfigInfo> list;
    }

    [MessagePackObject]
    public class ApiIdentityVerify
    {
        [Key(0)] public ApiAccountInfo userInfo;
        [Key(1)] public bool isPlayTime;
    }

    /// <summary>
    /// No log-in request shares this name, so the lookup by name in MessageTypes does not lead here
    /// from ApiGuestLogin or ApiAccountLogin. Code that reads such a reply must choose this class
    /// itself.
    /// </summary>
    [MessagePackObject]
    public class ApiLogin
    {
        [Key(0)] public bool isNew;
        [Key(1)] public string token;
        [Key(2)] public ApiAccountInfo userInfo;
        [Key(3)] public bool isPlayTime;
        /// <summary>
        /// Null when the message names no server, so test it before reading its id.
        /// </summary>
        [Key(4)] public ServerInfo lastServer;
    }

    [MessagePackObject]
    public class ApiNoticeGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Notice> notice;
    }

    [MessagePackObject]
    public class ApiServerGroup
    {
        [Key(0)] public string key;
        [Key(1)] public List<int> list;
    }

    /// <summary>
    /// The lists are separate: an ApiUserInfo names its server by server_id, to be matched with
    /// ServerInfo.id.
    /// </summary>
    [MessagePackObject]
    public class ApiServerListGet
    {
        [Key(0)] public List<ApiUserInfo> userInfoList;
        [Key(1)] public List<ApiServerGroup> groupList;
        [Key(2)] public List<ServerInfo> list;
    }

    [MessagePackObject]
    public class ApiServerLogin
    {
        [Key(0)] public int serverId;
        [Key(1)] public long userId;
        [Key(2)] public string nickname;
        [Key(3)] public bool isNew;
        [Key(4)] public bool isPlayTime;
    }

    /// <summary>
    /// The count needs a long: present-day values lie near 1.7 trillion, while int ends at
    /// 2,147,483,647.
    /// </summary>
    [MessagePackObject]
    public class ApiServerTimestamp
    {
        /// <summary>Milliseconds since 1970, UTC.</summary>
        [Key(0)] public long ts;
    }

    [MessagePackObject]
    public class ApiUserInfo
    {
        [Key(0)] public int server_id;
        [Key(1)] public long userId;
        [Key(2)] public string nickname;
        [Key(3)] public int level;
        [Key(4)] public string avatarId;
    }

    [MessagePackObject]
    public class ConfigData
    {
        [Key(0)] public string name;
        [Key(1)] public string md5;

        /// <summary>The table, enciphered.</summary>
        [Key(2)] public string value;
    }

    /// <summary>
    /// Has the first two positions of ConfigData but not the table, so md5 values can be compared
    /// without transferring the tables themselves.
    /// </summary>
    [MessagePackObject]
    public class ConfigInfo
    {
        [Key(0)] public string name;
        [Key(1)] public string md5;
    }

    [MessagePackObject]
    public class Notice
    {
        [Key(0)] public long id;
        [Key(1)] public string title;
        [Key(2)] public string content;
        [Key(3)] public string picture;
    }

    /// <summary>
    /// Four flags stand side by side at 3 to 6; exchanging two of their numbers would decode
    /// without error and mislabel servers.
    /// </summary>
    [MessagePackObject]
    public class ServerInfo
    {
        [Key(0)] public int id;
        [Key(1)] public string name;
        [Key(2)] public int load;
        [Key(3)] public bool isMaintenance;
        [Key(4)] public bool isNew;
        [Key(5)] public bool isHot;
        [Key(6)] public bool isRecommend;
    }
}
