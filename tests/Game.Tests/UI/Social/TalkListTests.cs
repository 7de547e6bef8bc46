public sealed class TalkListTests
{
    readonly TalkList talks = new();

    static Response.ChatPrivateDialog With(long friend) => new() { uid = friend };
    string Shown => string.Join(' ', talks.Shown.Select(talk => talk.uid));

    [Fact]
    public void The_chosen_friend_stands_first_and_leaves_the_choice_to_the_one_opened_first()
    {
        talks.Fill([With(1), With(2), With(3)]);
        Assert.Equal(1, talks.Chosen);

        Assert.True(talks.Choose(3));
        Assert.True(talks.Choose(2));
        Assert.False(talks.Choose(9));
        Assert.Equal((2, "2 3 1"), (talks.Chosen, Shown));

        talks.Remove(3);
        Assert.Equal((2, "2 1"), (talks.Chosen, Shown));
        talks.Remove(2);
        Assert.Equal((1, "1"), (talks.Chosen, Shown));
        talks.Remove(1);
        Assert.Equal((TalkList.Nobody, ""), (talks.Chosen, Shown));
    }

    [Fact]
    public void The_choice_outlives_a_new_beginning_as_long_as_the_talk_is_open()
    {
        talks.Fill([With(1), With(2)]);
        talks.Choose(2);
        talks.Fill([With(1), With(2), With(3)]);
        Assert.Equal((2, "2 1 3"), (talks.Chosen, Shown));
        talks.Fill([With(3), With(1)]);
        Assert.Equal(3, talks.Chosen);
    }
}
