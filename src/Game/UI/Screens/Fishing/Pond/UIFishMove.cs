using System.Numerics;
using Mosslight.Engine;

/// <summary>A fish in the pond. It keeps to its layers of water, turns when it likes, and rests.</summary>
public class UIFishMove : Component
{
    enum MovePattern { None = 0, MoveStraight = 1, MoveStraightUp = 2, MoveStraightDown = 3 }

    /// <summary>How many units a fish swims out of the picture before it comes back.</summary>
    const float Beyond = 400;
    const float Rest = 2;

    [Bound] FishModel _my_fish = null!;

    MovePattern _is_chang_move;
    MoveType _move_type;
    float _fish_speed, width, top, bottom;
    bool isResting;

    static Random Chance => ZRTool.Chance;

    public int FishID { get; private set; }

    public void Init(int id, float width)
    {
        (FishID, this.width) = (id, width);
        var book = GConfigData.Instance.DFishBook.Info(id);
        (_fish_speed, _move_type) = (book.Speed, book.RouteType);
        var range = GUserData.Instance.DFish.GetLimitRange(id);
        (top, bottom) = (range[0], range[1]);
        _my_fish.Show(id);
        Object.Position = new(Between(-width, width), Between(bottom, top));
        Face(Chance.Next(2) == 0);
        RandomMove();
        RandomEvent();
    }

    static float Between(float low, float high) => low + (high - low) * Chance.NextSingle();

    bool IsRightward => Object.Scale.X > 0;
    void Face(bool isRightward) => Object.Scale = new(isRightward ? 1 : -1, 1);

    void RandomMove()
    {
        if (_move_type == MoveType.UpDown) _is_chang_move = MovePattern.MoveStraightDown;
        else if (_move_type == MoveType.LeftRight)
        {
            _is_chang_move = (MovePattern)Chance.Next(1, 4);
            _fish_speed = GConfigData.Instance.DFishBook.Info(FishID).Speed * (_is_chang_move == MovePattern.MoveStraight ? 1 : Between(0.5f, 1));
        }
    }

    void RandomEvent()
    {
        CancelAllLater();
        isResting = false;
        Later(Event1, Chance.Next(1, 20));
        Later(Event2, Chance.Next(1, 20));
    }

    protected override void Step()
    {
        float way = isResting ? 0 : _fish_speed * Runtime.Clock.Delta;
        float side = IsRightward ? way : -way;
        Object.Position += _is_chang_move switch
        {
            MovePattern.MoveStraight => new Vector2(side, 0),
            MovePattern.MoveStraightUp => new Vector2(side, way),
            MovePattern.MoveStraightDown => new Vector2(side, -way),
            _ => Vector2.Zero,
        };
        IsMovePos();
        if (Object.Position.Y < bottom) _is_chang_move = MovePattern.MoveStraightUp;
        else if (Object.Position.Y > top) _is_chang_move = MovePattern.MoveStraightDown;
    }

    /// <summary>Lets a fish that has left the picture come back on either side.</summary>
    void IsMovePos()
    {
        if (Math.Abs(Object.Position.X) <= width + Beyond) return;
        bool isFromLeft = Chance.Next(2) == 0;
        Object.Position = new((isFromLeft ? -1 : 1) * (width + Beyond / 2), Between(bottom, top));
        Face(isFromLeft);
        RandomMove();
        RandomEvent();
    }

    static bool IsLikely => Chance.Next(1, 10) <= 5;

    void Event1()
    {
        if (IsLikely) Face(!IsRightward);
    }

    void Event2()
    {
        if (!IsLikely) return;
        isResting = true;
        Later(Even2End, Rest);
    }

    void Even2End() => isResting = false;
}
