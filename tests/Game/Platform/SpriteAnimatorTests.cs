namespace Tolvane.QV.Tests;

public sealed class SpriteAnimatorTests : TestHost
{
    [Fact]
    public void StatesFollowEachOtherAndCallOnce()
    {
        var opened = 0;
        var node = Scenes.Current.Add(new Node());
        var animator = node.Attach(new SpriteAnimator
        {
            RealTime = true,
            States =
            {
                ["open"] = new(0.4f, static (n, u) => n.Zoom = u) { Next = "swing", Events = [(0.4f, () => opened++)] },
                ["swing"] = new(1, static (n, u) => n.Rotation = u * 10) { Loop = true },
            },
            Triggers = { ["tap"] = "open" },
        });
        Time.Hold();
        animator.SetTrigger("tap");
        Assert.Equal(0, node.Zoom);
        Stage.Play(2);
        Assert.Equal((1, 1f, "swing"), (opened, node.Zoom, animator.Playing));
        animator.Play("fly");
        Stage.Play(0.1);
        Assert.True(animator.Done && animator.Length("fly") == 0);
    }
}
