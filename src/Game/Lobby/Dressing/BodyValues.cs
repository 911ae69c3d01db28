/*
 * Holds the sliders of each shaping page, as pairs of a body part and its label. Of is the way in:
 * it picks the page's list, keeps its order and drops what does not suit the figure's sex.
 */
using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>Which sliders shape which part of a figure, and what they are called.</summary>
static class BodyValues
{
    /// <summary>
    /// The keys are the four pages that AppearancePanels builds as PropertyMenu. Asking for another
    /// type throws, so a new page of that kind needs its entry here.
    /// </summary>
    static readonly Dictionary<MenuType, (BodyPart Part, string Name)[]> m_PartPropertyDic = new()
    {
        [MenuType.Face] =
        [
            (BodyPart.Ear_Size, "耳朵大小"),
            (BodyPart.Ear_Z_Position, "耳朵位置"),
            (BodyPart.Nose_X_Position, "鼻子垂直位置"),
            (BodyPart.Jaw_X_Position, "下顎位置"),
            (BodyPart.Mouth_Size, "嘴巴大小"),
            (BodyPart.Mouth_X_Position, "嘴巴位置"),
            (BodyPart.Nose_Size, "鼻子大小"),
            (BodyPart.Jaw_Size, "下顎大小"),
        ],
        [MenuType.Eye] =
        [
            (BodyPart.UpperEyelid_Y_Position, "上眼皮位置"),
            (BodyPart.Eyes_Y_Rotation, "瞳孔間距位置"),
            (BodyPart.LateralCanthus_Y_Position, "眼角位置"),
            (BodyPart.Eyes_Size, "瞳孔大小"),
            (BodyPart.Eyebrow_X_Size, "眉毛寬度"),
            (BodyPart.Eyebrow_Y_Size, "眉毛長度"),
            (BodyPart.Eyebrow_X_Position, "眉毛位置"),
            (BodyPart.EyebrowSpacing_X_Postion, "眉毛間距"),
        ],
        [MenuType.Body] =
        [
            (BodyPart.Chest_Size, "胸部大小"),
            (BodyPart.Chest_Y_Position, "胸部擴張"),
            (BodyPart.Chest_X_Position, "胸部位置"),
            (BodyPart.Pelvis_Size, "臀部大小"),
            (BodyPart.Shoulder_Size, "肩膀大小"),
            (BodyPart.Neck_Size, "頸部大小"),
            (BodyPart.BigArm_Size, "手臂大小"),
            (BodyPart.Waist_Size, "腰部大小"),
            (BodyPart.SmallArm_Size, "小臂大小"),
            (BodyPart.UpperArm_Size, "上臂大小"),
        ],
        [MenuType.Leg] = [(BodyPart.SmallLeg_Size, "小腿大小"), (BodyPart.UpperLeg_Size, "大腿大小")],
    };

    /// <summary>
    /// All three stand in the Body list, so the other pages are the same for everyone.
    /// </summary>
    static readonly BodyPart[] womensOnly = [BodyPart.Chest_Size, BodyPart.Chest_X_Position, BodyPart.Chest_Y_Position];

    /// <summary>
    /// Body gives ten values for a woman and seven for any other sex. Each call makes a new array,
    /// so callers cannot change the table through it.
    /// </summary>
    public static (BodyPart Part, string Name)[] Of(MenuType type, int sex) =>
        [.. m_PartPropertyDic[type].Where(value => sex == Gender.Woman || !womensOnly.Contains(value.Part))];
}
