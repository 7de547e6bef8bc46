using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Pieces of equipment. The client makes them, numbers them and rolls their attributes; the server keeps them.</summary>
sealed class EquipmentFeature : Feature
{
    [Answers(Action.EquipAdd)]
    static Response.EquipAdd Add(Call call, Request.EquipAdd request)
    {
        Put(call, request.list);
        return new Response.EquipAdd { result = true, InstanceID = call.Player.Get<Equipment>().HighestNumber };
    }

    // A change that comes late must not bring back a piece that is gone by now.
    [Answers(Action.EquipModify)]
    static void Modify(Call call, Request.EquipModify request) =>
        Put(call, request.list.FindAll(piece => call.Player.Get<Equipment>().Pieces.Exists(known => known.InstanceID == piece.InstanceID)));

    [Answers(Action.EquipDelete)]
    static void Delete(Call call, Request.EquipDelete request) =>
        call.Player.Get<Equipment>().Pieces.RemoveAll(piece => request.list.Contains(piece.InstanceID));

    [Answers(Action.EquipMaxIdGet)]
    static Response.EquipMaxIdGet MaxId(Call call) => new() { InstanceID = call.Player.Get<Equipment>().HighestNumber };

    [Answers(Action.EquipStrengthenUpgrade)]
    static Response.EquipStrengthenUpgrade Strengthen(Call call, Request.EquipStrengthenUpgrade request)
    {
        var piece = Find(call, request.InstanceID);
        var next = UpgradeRow(call, piece.StrengthenLv + 1);
        var statue = call.Tables.Find<DataGoddessUpgradeItem>(row => row.Level == call.Player.Get<Wishes>().StatueLevel);
        if (next == null || statue != null && piece.StrengthenLv >= statue.EquipMaxLv)
            throw new GameRefusal("strengthen_max_level_tip");
        piece.StrengthenLv++;
        return new Response.EquipStrengthenUpgrade
        {
            InstanceID = piece.InstanceID,
            StrengthenLv = piece.StrengthenLv,
            Consume = call.Ledger.Pay(next.Cost.Items()),
        };
    }

    [Answers(Action.EquipStrengthenReset)]
    static Response.EquipStrengthenReset Reset(Call call, Request.EquipStrengthenReset request)
    {
        var piece = Find(call, request.InstanceID);
        var refund = Refund(call, piece);
        piece.StrengthenLv = 0;
        return new Response.EquipStrengthenReset { Reward = call.Ledger.Give(refund) };
    }

    [Answers(Action.EquipDecompose)]
    static Response.EquipDecompose Decompose(Call call, Request.EquipDecompose request)
    {
        var pieces = request.list.Distinct().Select(id => Find(call, id)).ToList();
        var yield = new Dictionary<int, int>();
        foreach (var piece in pieces)
        {
            call.Player.Get<Equipment>().Pieces.Remove(piece);
            var row = call.Tables.Find<DataEquipItem>(row => row.ID == piece.id);
            foreach (var part in row?.Decompose ?? []) yield[part.type] = yield.GetValueOrDefault(part.type) + part.num;
            foreach (var part in Refund(call, piece)) yield[part.ID] = yield.GetValueOrDefault(part.ID) + part.Value;
        }
        call.Count(DataTaskTargetType.Equip, (int)DataTaskEquipType.Decompose, amount: pieces.Count);
        return new Response.EquipDecompose
        {
            Reward = call.Ledger.Give(yield.Select(part => new Response.Item { ID = part.Key, Value = part.Value })),
        };
    }

    static Response.Equip Find(Call call, int id) =>
        call.Player.Get<Equipment>().Pieces.Find(piece => piece.InstanceID == id) ?? throw new GameRefusal("data_error");

    static IEnumerable<Response.Item> Refund(Call call, Response.Equip piece) =>
        (UpgradeRow(call, piece.StrengthenLv)?.ResetReward ?? [])
            .Select(item => new Response.Item { ID = item.ID, Value = item.Value });

    static DataEquipUpgradeItem? UpgradeRow(Call call, int level) =>
        call.Tables.Find<DataEquipUpgradeItem>(row => row.Level == level);

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var equipment = call.Player.Get<Equipment>();
        equipment.MakeOwed();
        data.Equips = equipment.Pieces;
        data.EquipMaxInstanceID = equipment.HighestNumber;
    }

    static void Put(Call call, List<Request.Equip> pieces)
    {
        var equipment = call.Player.Get<Equipment>();
        foreach (var piece in pieces)
        {
            equipment.HighestNumber = Math.Max(equipment.HighestNumber, piece.InstanceID);
            int known = equipment.Pieces.FindIndex(other => other.InstanceID == piece.InstanceID);
            if (known < 0)
            {
                equipment.Pieces.Add(Keep(piece));
                equipment.Owed.Remove(piece.id);
            }
            else equipment.Pieces[known] = Keep(piece, equipment.Pieces[known].StrengthenLv);
        }
    }

    // The server's own strengthening level is kept: the client may have sent the piece before it heard of the latest one.
    static Response.Equip Keep(Request.Equip piece, int strength = 0) => new()
    {
        id = piece.id,
        InstanceID = piece.InstanceID,
        IsEquip = piece.IsEquip,
        Score = piece.Score,
        StrengthenLv = strength,
        RandomAttributes = piece.RandomAttributes.ConvertAll(attribute => new Response.EquipAttribute
        {
            Quality = attribute.Quality,
            Attribute = new Response.EquipExtAttribute { attr = attribute.Attribute.attr, val = attribute.Attribute.val },
            Score = attribute.Score,
        }),
    };
}

public sealed class Equipment
{
    public List<Response.Equip> Pieces = [];
    public int HighestNumber;

    /// <summary>The kinds of equipment that the player was given, but of which the client has reported no piece yet.</summary>
    public List<int> Owed = [];

    /// <summary>
    /// Makes the pieces that the client was to make but has not reported. Called when a client loads the player's data; it then rolls the attributes
    /// of these pieces.
    /// </summary>
    public void MakeOwed()
    {
        Pieces.AddRange(Owed.Select(kind => new Response.Equip { id = kind, InstanceID = ++HighestNumber, RandomAttributes = [] }));
        Owed.Clear();
    }
}
