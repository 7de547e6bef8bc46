/*
 * Lists, reads, claims and deletes mail, one message at a time through EmailStatusSet or in bulk
 * through the two EmailAll replies. Replies that can hand out attachments carry the items beside
 * the mail itself.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class EmailStatusSet
    {
        /// <summary>
        /// Wider than Email.ID, which is an int, so an ID taken from a listed mail fits without
        /// loss.
        /// </summary>
        [Key(0)] public long id;

        /// <summary>2 read, 3 attachments taken, 4 deleted.</summary>
        [Key(1)] public int state;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class EmailGet
    {
        [Key(0)] public List<Email> list;
    }

    [MessagePackObject]
    public class EmailAllDelete
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Email> list;
    }

    [MessagePackObject]
    public class EmailAllReceive
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Email> list;
        [Key(2)] public List<Item> items;
    }

    [MessagePackObject]
    public class EmailStatusSet
    {
        [Key(0)] public bool result;
        [Key(1)] public Email data;
        [Key(2)] public List<Item> items;
    }

    [MessagePackObject]
    public class MailReceive
    {
        [Key(0)] public List<Email> list;
    }

    [MessagePackObject]
    public class Email
    {
        [Key(0)] public int ID;
        [Key(1)] public string Title;
        [Key(2)] public string Content;
        /// <summary>
        /// Null when the mail has no reward list, which differs from an empty list; check before
        /// looping.
        /// </summary>
        [Key(3)] public List<Item> RewardNodes;
        [Key(4)] public int Type;
        [Key(5)] public long Time;
    }
}
